#pragma once

#include <utility>

#include "core/Vrumble.h"
#include "engine/ui/UiPart.h"

namespace Vrumble {

template <class T = void>
class ItemView;

/// Shows one of several things of a kind.
template <>
class ItemView<> : public UiPart {
    DECLARE_TYPE(ItemView)
protected:
    ItemView() = default;
};

template <class T>
class IItemView {
public:
    virtual ~IItemView() = default;
    virtual const T& Data() const = 0;
    virtual void SetData(T value) = 0;
};

/// A list item that shows data. `SetData` keeps what it is given in `data`.
template <class T>
class ItemView : public ItemView<>, public IItemView<T> {
    REFLECT_CLASS(ItemView, BASES(ItemView<>))

    const T& Data() const override { return data; }

protected:
    ItemView() = default;

    T data{};
};

enum class ClaimableState { Locked, Opened, Claimed };
ENUM_NAMES(ClaimableState, Locked, Opened, Claimed)

/// One that shows something for the player to claim.
template <class T>
class ClaimableItemView : public ItemView<T> {
    REFLECT_CLASS(ClaimableItemView, BASES(ItemView<T>))

    virtual void SetState(ClaimableState state) = 0;

protected:
    ClaimableItemView() = default;
};

}  // namespace Vrumble
