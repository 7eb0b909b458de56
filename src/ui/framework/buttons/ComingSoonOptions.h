#pragma once

#include "core/localization/DemiLocalizableString.h"
#include "engine/base/Format.h"
#include "engine/ui/controls/ColorBlock.h"

namespace Vrumble {

/// What a menu button lets the player do.
enum class ButtonState {
    Inactive = -1,  ///< it isn't there
    ActiveAndEnabled = 0,
    NonInteractable = 1,  ///< seen, but not to be pressed
};
ENUM_NAMES(ButtonState, Inactive, ActiveAndEnabled, NonInteractable)

/// How the button of a window looks that can't be opened yet.
class ComingSoonOptions {
    DECLARE_RECORD(ComingSoonOptions)

public:
    static constexpr Color grayColor{0.784f, 0.784f, 0.784f, 1};
    static constexpr Color grayColor_transparent{0.784f, 0.784f, 0.784f, 0.5f};

    ButtonState TargetState() const { return _targetState; }
    void SetTargetState(ButtonState value) { _targetState = value; }
    /// Says when the window will open.
    const DemiLocalizableString& InfoText() const { return _infoText; }
    void SetInfoText(DemiLocalizableString value) { _infoText = std::move(value); }
    /// The colours are for the windows' own use.
    const ColorBlock& GetColorBlock() const { return _colorBlock; }
    void SetColorBlock(const ColorBlock& value) { _colorBlock = value; }

    /// A copy whose text has that level in the place of its "{0}".
    ComingSoonOptions ForLevel(int level) const {
        ComingSoonOptions options = *this;
        options._infoText = DemiLocalizableString(Format(_infoText.CurrentTranslation(), level));
        return options;
    }
    /// A copy for a button that can be pressed and has that text.
    ComingSoonOptions ForPressing(std::string text) const {
        ComingSoonOptions options = *this;
        options._targetState = ButtonState::ActiveAndEnabled;
        options._infoText = DemiLocalizableString(std::move(text));
        return options;
    }

private:
    ButtonState _targetState = ButtonState::ActiveAndEnabled;
    DemiLocalizableString _infoText;
    ColorBlock _colorBlock{.pressed = grayColor, .disabled = grayColor_transparent};
};

/// A window that says itself how its button looks until then.
class IComingSoon {
public:
    virtual ~IComingSoon() = default;
    virtual ComingSoonOptions GetComingSoonOptions() = 0;
};

}  // namespace Vrumble
