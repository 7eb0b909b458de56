#pragma once

#include "engine/ui/TextAlignment.h"
#include "engine/ui/UiPart.h"
#include "engine/ui/layout/LayoutPass.h"
#include "engine/ui/layout/Padding.h"

namespace Engine {

/// Places the children of its object. See Layout for when.
class LayoutGroup : public UiPart {
    DECLARE_TYPE(LayoutGroup)
public:
    const Padding& GetPadding() const { return padding; }
    void SetPadding(const Padding& value);
    /// Where the children stand when there is more room than they need.
    TextAlignment Alignment() const { return alignment; }
    void SetAlignment(TextAlignment value);

    /// How long it has to be for its children.
    virtual LayoutWish Wish(Axis axis) const = 0;
    virtual void Arrange(Axis axis) = 0;

protected:
    LayoutGroup() = default;

    void OnEnable() override;
    void OnDisable() override;

    void Changed();
    /// The room between the paddings.
    float Room(Axis axis) const;
    /// Where something of that length begins, from the left or from the top.
    float Start(Axis axis, float length) const;
    /// Puts a child there, from the left or from the top; its size stays.
    static void Put(RectTransform& child, Axis axis, float start);

private:
    Padding padding;
    TextAlignment alignment = TextAlignment::TopLeft;
};

}  // namespace Engine
