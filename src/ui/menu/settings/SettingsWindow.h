#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "core/sound/SoundActivator.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Sprite;
class SpriteImage;
class TextField;
}  // namespace Engine

namespace Vrumble {

class AllOffersInfoWindow;
class LootboxInfoWindow;
class SupportWindow;
class ToggleItem;
class VkBanner;

/// The player's name, music and sounds, and the ways to the support and to what developers need.
class SettingsWindow final : public NavigableWindow {
    DECLARE_TYPE(SettingsWindow)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    /// The button beside the name: begins the editing, or ends it.
    void SwitchKeyboard();
    void OnSupportButtonClicked();
    void OpenVkBanner();
    void OpenTermsOfUse();
    void OpenDevWindow();
    void OpenAllOffersWindow();
    void OpenLootboxWindow();

protected:
    void OnCreate() override;

private:
    template <class TWindow>
    void Open(Handle<TWindow>& window);

    void InitNameField();
    void OnNameFieldLeft();
    void SaveName();
    void ShowStoredName();
    void RefreshEditIcon();
    void AfterFrames(int count, std::function<void()> action);

    void OnMusicSwitched(bool isOn);
    /// Switching the music a few times in a hurry sends the logs: support asks for it when nothing else works.
    void CountMusicSwitch();

    Handle<TextField> nameField;
    Handle<SpriteImage> editBtnIcon;
    Handle<Sprite> editSprite;
    Handle<Sprite> doneSprite;
    Handle<ToggleItem> musicToggle;
    Handle<ToggleItem> soundToggle;
    LocalizableString music{"settings.music"};
    LocalizableString sound{"settings.sound"};
    Handle<NavigableWindow> devWindow;  ///< a template until it is first opened
    SoundActivator onEditSount{"settings"};

    Handle<SupportWindow> supportWindow;
    Handle<VkBanner> vkBanner;
    Handle<AllOffersInfoWindow> allOffersWindow;
    Handle<LootboxInfoWindow> lootBoxWindow;

    /// Remembered, because a press on the button beside the field takes the focus before the button acts.
    bool isEditingName = false;
    std::deque<double> musicSwitches;  ///< real seconds
    double gestureRestsUntil = 0;
    std::vector<Disposable> pendingMusicEvents;
};

}  // namespace Vrumble
