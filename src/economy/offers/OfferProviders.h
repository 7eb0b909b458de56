#pragma once

#include <functional>
#include <string>
#include <utility>

#include "economy/offers/Offer.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class OfferSettings;

/// Where the offer for one place on the screen comes from.
class IOfferProvider {
public:
    virtual ~IOfferProvider() = default;
    /// The observer hears of the offer, or of a failure, before the call returns.
    virtual void Subscribe(const Observer<OfferPointer>& observer) const = 0;
};

/// Sends the offer of an id, which it asks for anew each time. It fails when that offer is bought, unknown,
/// unavailable or excluded, and never completes.
class IdOfferProvider final : public IOfferProvider {
public:
    IdOfferProvider(OfferSettings& settings, std::function<std::string()> idGetter);
    void Subscribe(const Observer<OfferPointer>& observer) const override;

private:
    Handle<OfferSettings> settings;
    std::function<std::string()> idGetter;
};

/// Sends what a function returns, or fails with what it raises, and then completes.
class FuncOfferProvider final : public IOfferProvider {
public:
    explicit FuncOfferProvider(std::function<OfferPointer()> getter) : getter(std::move(getter)) {}
    void Subscribe(const Observer<OfferPointer>& observer) const override;

private:
    std::function<OfferPointer()> getter;
};

}  // namespace Vrumble
