#pragma once

#include <optional>
#include <string_view>

#include "engine/ui/SpriteImage.h"
#include "ui/framework/icons/ILabeledIcon.h"
#include "ui/framework/showables/IconOptions.h"

namespace Vrumble {

class TextGUI;

enum class SizeLimitsOptions {
    None,
    LimitToBase,    ///< no larger than the icon was before anything was shown
    LimitToParent,  ///< has no effect
};
ENUM_NAMES(SizeLimitsOptions, None, LimitToBase, LimitToParent)

/// What hides when there is no sprite to show.
enum class IconValidationOptions {
    Ignore,  ///< nothing
    DisableIcon,
    DisableIconAndText,
    DisableLabel,  ///< the whole object
};
ENUM_NAMES(IconValidationOptions, Ignore, DisableIcon, DisableIconAndText, DisableLabel)

/// An icon with a text beside it.
class LabeledIcon : public UiPart, public ILabeledIcon {
    DECLARE_TYPE(LabeledIcon)
public:
    /// Applies the showable's own icon options, if this icon looks for them.
    void Show(const IShowable& showable) override;
    virtual void Show(const IShowable& showable, const IconOptions& options);
    /// The number by a pattern of `ToText`.
    virtual void Show(Sprite* iconSprite, std::int64_t number, std::string_view format);
    virtual void Show(Sprite* iconSprite, std::string text);

    std::string LabelText() const final;
    void SetLabelText(std::string value) final;
    Sprite* IconSprite() const final { return icon ? icon->GetSprite() : nullptr; }
    void SetIconSprite(Sprite* value) final;
    SpriteImage* Icon() const { return icon; }

    /// The colour of its tinted graphic; white, and not to be changed, when it has none.
    Color GetColor() const;
    void SetColor(Color value);

    // The icon's place as it was before the first options were applied.

    void EnsureBaseSizeAssigned();
    void ResetToDefaultSize() { TryResetToDefaultSize(); }
    /// False when nothing has been remembered yet.
    bool TryResetToDefaultSize();
    void ApplyLimits();
    /// An icon that its options have given other anchors ends no larger than its base.
    void FitToBase();
    void FitToParent() {}

    void ApplyIconValidationSettings(bool hasSprite, IconValidationOptions mode);

protected:
    Handle<SpriteImage> icon;
    Handle<TextGUI> label;

private:
    struct BaseSize {
        Vector2 sizeDelta;
        Vector2 anchorMin;
        Vector2 anchorMax;
    };

    bool searchCustomOptions = false;
    SizeLimitsOptions sizeLimits = SizeLimitsOptions::None;
    IconValidationOptions iconValidation = IconValidationOptions::Ignore;
    Handle<Graphic> coloredObject;
    std::optional<BaseSize> baseSize;
};

}  // namespace Vrumble
