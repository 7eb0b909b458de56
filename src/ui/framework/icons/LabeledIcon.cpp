#include "ui/framework/icons/LabeledIcon.h"

#include <algorithm>

#include "engine/base/NumberText.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/showables/IOptionedShowable.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(LabeledIcon,
            BASES(UiPart) FIELDS(icon, label, searchCustomOptions, sizeLimits, iconValidation, coloredObject))

void LabeledIcon::Show(const IShowable& showable) {
    const std::optional<IconOptions> options =
        searchCustomOptions ? ShowableExtensions::IsOptioned(showable) : std::nullopt;
    if (options) {
        Show(showable, *options);
    } else {
        Show(showable.GetIcon(), showable.Info());
    }
}

void LabeledIcon::Show(const IShowable& showable, const IconOptions& options) {
    EnsureBaseSizeAssigned();
    // Without the reset, each show would multiply what the last one has left.
    if (options.resizeMode == ResizeMode::MultiplyDefault) ResetToDefaultSize();
    Show(showable.GetIcon(), showable.Info());
    if (icon) options.Apply(*icon);
    ApplyLimits();
}

void LabeledIcon::Show(Sprite* iconSprite, std::int64_t number, std::string_view format) {
    Show(iconSprite, ToText(number, format));
}

void LabeledIcon::Show(Sprite* iconSprite, std::string text) {
    SetIconSprite(iconSprite);
    SetLabelText(std::move(text));
    ApplyIconValidationSettings(iconSprite != nullptr, iconValidation);
}

std::string LabeledIcon::LabelText() const {
    return label ? label->GetText() : "";
}

void LabeledIcon::SetLabelText(std::string value) {
    if (label) label->SetText(std::move(value));
}

void LabeledIcon::SetIconSprite(Sprite* value) {
    if (icon) icon->SetSprite(value);
}

Color LabeledIcon::GetColor() const {
    return coloredObject ? coloredObject->GetColor() : Color::White();
}

void LabeledIcon::SetColor(Color value) {
    if (coloredObject) coloredObject->SetColor(value);
}

void LabeledIcon::EnsureBaseSizeAssigned() {
    if (baseSize || !icon) return;
    const RectTransform& rect = icon->GetRectTransform();
    baseSize = {rect.SizeDelta(), rect.AnchorMin(), rect.AnchorMax()};
}

bool LabeledIcon::TryResetToDefaultSize() {
    if (!baseSize || !icon) return false;
    RectTransform& rect = icon->GetRectTransform();
    rect.SetAnchors(baseSize->anchorMin, baseSize->anchorMax);
    rect.SetSizeDelta(baseSize->sizeDelta);
    return true;
}

void LabeledIcon::ApplyLimits() {
    if (sizeLimits == SizeLimitsOptions::LimitToBase) FitToBase();
}

void LabeledIcon::FitToBase() {
    if (!baseSize || !icon) return;
    RectTransform& rect = icon->GetRectTransform();
    if (rect.AnchorMin() == baseSize->anchorMin && rect.AnchorMax() == baseSize->anchorMax) return;
    LayoutPass::Settle(rect);
    const Vector2 wanted = rect.Size();
    ResetToDefaultSize();
    const Vector2 missing = rect.Size() - wanted;
    rect.SetSizeDelta(baseSize->sizeDelta - Vector2(std::max(missing.x, 0.f), std::max(missing.y, 0.f)) / 2);
}

void LabeledIcon::ApplyIconValidationSettings(bool hasSprite, IconValidationOptions mode) {
    switch (mode) {
        case IconValidationOptions::Ignore:
            break;
        case IconValidationOptions::DisableIconAndText:
            if (label) label->SetEnabled(hasSprite);
            [[fallthrough]];
        case IconValidationOptions::DisableIcon:
            if (icon) icon->SetEnabled(hasSprite);
            break;
        case IconValidationOptions::DisableLabel:
            Owner().SetActive(hasSprite);
            break;
    }
}

}  // namespace Vrumble
