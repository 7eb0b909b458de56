#pragma once

#include "engine/ui/UiPart.h"
#include "engine/ui/layout/LayoutPass.h"

namespace Engine {

/// Tells the layout group above how large its object would like to be, in place of the object's content.
class LayoutItem final : public UiPart {
    DECLARE_TYPE(LayoutItem)
public:
    /// Stands where the group doesn't place it.
    bool IsFree() const { return isFree; }
    void SetFree(bool value);
    /// A negative number leaves it to the content.
    void SetSmallest(Vector2 size);
    void SetPreferred(Vector2 size);
    void SetShare(Vector2 value);

    LayoutWish Adjust(LayoutWish wish, Axis axis) const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Changed();

    bool isFree = false;
    Vector2 smallest{-1, -1};
    Vector2 preferred{-1, -1};
    Vector2 share{-1, -1};
};

}  // namespace Engine
