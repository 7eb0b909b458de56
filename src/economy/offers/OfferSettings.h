#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/abtests/AbCondition.h"
#include "app/profile/OfferInfo.h"
#include "core/settings/ScriptableSettings.h"
#include "economy/offers/CarOfferBuilder.h"
#include "economy/offers/Offer.h"
#include "economy/offers/OfferListener.h"
#include "economy/offers/ScheduledDoubleOfferSelector.h"
#include "engine/base/IgnoreCase.h"
#include "engine/events/Disposable.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class ClickableLabelView;
class IOfferProvider;
class NavigableWindow;
class Offer;
class ScriptableOffer;

/// All offers, and which two of them the player has now.
class OfferSettings final : public ScriptableSettings<OfferSettings> {
    DECLARE_TYPE(OfferSettings)
public:
    /// Raises DataError for two offers of one id.
    void OnLoad() override { CreateRegistry(); }

    // Offers that are handed out are initialised, and the profile notes when they are shown and bought.
    /// By id, whatever the case of its letters, or by its place in the list as a text. Null when there is none.
    OfferPointer GetOffer(const std::string& id);
    OfferPointer GetOfferByNumber(int number);
    std::vector<OfferPointer> GetOffers_Dev();
    /// Comes after a player's first crash.
    OfferPointer InstantOffer() { return AssignOfferSubscription(instantOffer); }
    OfferPointer JuggernautUpgrade() { return AssignOfferSubscription(juggernautUpgrade); }
    /// The assets of these two, as far as they are set.
    std::vector<ScriptableOffer*> GetSpecialOffers() const;
    static std::vector<std::string> GetOfferNames();
    const CarOfferBuilder& GetCarOfferBuilder() const { return _carOfferBuilder; }

    // Both events leave their mark in the profile.
    void OnOfferShowed(const Offer& offer);
    void OnPurchaseOffer(const Offer& offer);

    NavigableWindow* GetDefaultOfferWindow() const { return defaultOfferWindow; }
    /// The window in which the offer shows.
    NavigableWindow* GetWindowTemplate(const Offer& offer) const;
    /// Null for an offer that has neither a label of its own nor a category.
    ClickableLabelView* GetLabelTemplate(const Offer& offer) const;

    /// Whether it is time to put an offer before the player. Never again in a run in which one was bought.
    bool AvailableToShow() const;
    bool IsValid(const OfferData& offerData) const;
    bool IsExcludedCurrently(const std::string& offerId) const;
    /// `error` says why not.
    static bool IsAvailable(const ScriptableOffer* scriptableOffer, std::string& error);

    /// Puts other offers in place of those that are over.
    static void CheckActualOfferId();
    // Each subscriber is sent the slot's offer at once. The stream fails when that is bought, unknown or unavailable.
    static Stream<OfferPointer> ObserveFirstOffer();
    static Stream<OfferPointer> ObserveSecondOffer();
    [[nodiscard]] static Disposable ObserveFirstOffer(OfferListener listener);
    std::shared_ptr<IOfferProvider> FirstOfferProvider() { return SlotProvider(&OfferInfo::firstOfferData); }
    std::shared_ptr<IOfferProvider> SecondOfferProvider() { return SlotProvider(&OfferInfo::secondOfferData); }
    /// There is no store to wait for, so the provider is asked at once.
    static Stream<OfferPointer> ObserveOffer_AfterPurchasesInitialized(std::shared_ptr<IOfferProvider> provider);
    /// Takes the offer for a screen, to which a slot that fails is an empty one: null then.
    static OfferPointer Take(const Stream<OfferPointer>& slot);

private:
    void CreateRegistry();
    std::shared_ptr<IOfferProvider> SlotProvider(OfferData OfferInfo::*slot);

    /// The special ones, then the listed ones.
    std::vector<ScriptableOffer*> AllAssets() const;
    const ScriptableOffer* AssetOf(const Offer& offer) const;
    OfferPointer AssignOfferSubscription(ScriptableOffer* asset);

    std::vector<Handle<ScriptableOffer>> scriptables;
    Handle<ScriptableOffer> instantOffer;
    Handle<ScriptableOffer> juggernautUpgrade;
    Handle<NavigableWindow> defaultOfferWindow;
    ScheduledDoubleOfferSelector offerSelector;
    AbCondition alternativeScheduleCondition;
    std::vector<Handle<ScriptableOffer>> altenativeExcludedOffers;  ///< while that condition holds
    CarOfferBuilder _carOfferBuilder;

    IgnoreCaseMap<Handle<ScriptableOffer>> _registry;
    std::vector<const Offer*> _assignedOffers;
    DisposableSet subscriptions;
    bool purchased = false;  ///< in this run
};

}  // namespace Vrumble
