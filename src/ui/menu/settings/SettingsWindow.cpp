/*
 * Runs the settings window: the name field, the two sound switches and the buttons that open other
 * windows. Editing a name is spread over several frames, because focus, clicks and the field's
 * events don't settle at once; `isEditingName` remembers the last settled state for the edit
 * button. Switching the music quickly four times is also a gesture that uploads the logs, so the
 * analytics of each switch wait until it is clear that no gesture came of it.
 */
#include "ui/menu/settings/SettingsWindow.h"

#include <utility>

#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/logs/Log.h"
#include "core/logs/LogUpload.h"
#include "core/settings/Settings.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/services/Browser.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/lists/ToggleItem.h"
#include "ui/menu/settings/LootboxInfoWindow.h"
#include "ui/menu/settings/SupportWindow.h"
#include "ui/menu/settings/VkBanner.h"
#include "ui/shop/offers/AllOffersInfoWindow.h"

namespace Vrumble {

namespace {

/// Seconds within which the switches of the gesture fall. Their analytics events wait as long.
constexpr double GestureSpan = 1;
// An even number, so the gesture leaves the music as it was before.
constexpr std::size_t GestureSwitches = 4;
// Seconds after a gesture in which no other one is accepted.
constexpr double GestureRest = 5;

}  // namespace

DEFINE_TYPE(SettingsWindow, BASES(NavigableWindow) FIELDS(nameField, editBtnIcon, editSprite, doneSprite, musicToggle,
                                                          soundToggle, music, sound, devWindow)
                                CALLS(SwitchKeyboard, OnSupportButtonClicked, OpenVkBanner, OpenTermsOfUse,
                                      OpenDevWindow, OpenAllOffersWindow, OpenLootboxWindow))

void SettingsWindow::OnCreate() {
    InitNameField();
    Own(musicToggle->Init(music, Settings::AllowMusic(), [this](bool isOn) { OnMusicSwitched(isOn); }));
    Own(soundToggle->Init(sound, Settings::AllowSound(), &Settings::SetAllowSound));
}

// ---- Other windows

template <class TWindow>
void SettingsWindow::Open(Handle<TWindow>& window) {
    // `window` is the caller's own field, so the window made at the first opening is found there
    // at the next. It becomes a sibling of this one.
    if (!window) window = LoadAndCreate<TWindow>(*GetTransform().Parent());
    if (window) window->Show();
}

void SettingsWindow::OnSupportButtonClicked() {
    Open(supportWindow);
}

void SettingsWindow::OpenVkBanner() {
    Log_EventClick("OpenVkBanner");
    Open(vkBanner);
}

void SettingsWindow::OpenTermsOfUse() {
    Log_EventClick("OpenTermsOfUse");
    Services::Browser::Current().Open(PrivateSettings::Get("TermsOfUsePage").Reveal());
}

void SettingsWindow::OpenDevWindow() {
    Log_EventClick("OpenDevWindow");
    if (!PlatformConditioned::IsDevBuild() || !devWindow) return;
    // The field may start out as a template. The copy takes its place, so later clicks show that
    // copy and make no more.
    if (devWindow->Owner().IsTemplate()) devWindow = Instantiate(*devWindow, GetTransform().Parent());
    devWindow->Show();
}

void SettingsWindow::OpenAllOffersWindow() {
    Log_EventClick("OpenAllOffersWindow");
    Open(allOffersWindow);
}

void SettingsWindow::OpenLootboxWindow() {
    Log_EventClick("OpenLootboxWindow");
    Open(lootBoxWindow);
}

// ---- The name

void SettingsWindow::InitNameField() {
    ShowStoredName();
    // The field works with the fast rule; the full check waits for SaveName.
    nameField->SetRule(&Profile::IsValidName_Fast);
    Own(nameField->Selected().Add([this](const std::string&) {
        // Editing starts from an empty field. RefreshEditIcon brings the stored name back when the
        // editing ends.
        nameField->SetTextWithoutNotice("");
        RefreshEditIcon();
    }));
    // A frame later the event system can tell what took the focus from the field.
    Own(nameField->Deselected().Add([this](const std::string&) { AfterFrames(1, [this] { OnNameFieldLeft(); }); }));
    Own(nameField->Submitted().Add([this](const std::string&) { AfterFrames(1, [this] { SaveName(); }); }));
    Own(Profile::OnNameChanged().Subscribe([this] { AfterFrames(3, [this] { ShowStoredName(); }); }));
}

void SettingsWindow::OnNameFieldLeft() {
    const SceneObject* pressed = EventSystem::Selected();
    // The icon lies inside its button, so the pressed object is looked for among the icon's
    // parents.
    const bool isEditButton = pressed && editBtnIcon->GetTransform().IsChildOf(pressed->GetTransform());
    // After a press on the edit button the refresh is left to SwitchKeyboard. Done here, it could
    // clear `isEditingName` and restore the old name before the click has saved the new one.
    if (!isEditButton) RefreshEditIcon();
}

void SettingsWindow::SwitchKeyboard() {
    // Asks the remembered state and not the field, which may already have lost its focus to this
    // very button.
    if (isEditingName) {
        SaveName();
        nameField->Deactivate();
    } else {
        nameField->Activate();
        Log_EventClick("name_edit");
    }
    RefreshEditIcon();
    onEditSount.Play();
}

void SettingsWindow::SaveName() {
    const std::string text = nameField->GetText();
    if (Profile::IsValidName_Full(text)) {
        Profile::SetName(text);
    } else {
        ShowStoredName();
    }
    // A valid name is still in the field, since the name's change is shown only three frames
    // later. An invalid one has just been replaced by the stored name, so the texts differ.
    const std::string result = nameField->GetText() == text ? "success" : "invalid_name";
    Log_EventClick("name_edit_save", {{"result", result}});
}

void SettingsWindow::ShowStoredName() {
    nameField->SetTextWithoutNotice(Profile::Name());
}

void SettingsWindow::RefreshEditIcon() {
    // Gives a field that was just activated or left two frames to settle before its state is read.
    AfterFrames(2, [this] {
        isEditingName = nameField->AcceptsInput();
        editBtnIcon->SetSprite(isEditingName ? doneSprite : editSprite);
        if (!isEditingName) ShowStoredName();
    });
}

void SettingsWindow::AfterFrames(int count, std::function<void()> action) {
    Own(Streams::AfterFrames(count).Subscribe([action = std::move(action)](Unit) { action(); }));
}

// ---- The music

void SettingsWindow::OnMusicSwitched(bool isOn) {
    Settings::SetAllowMusic(isOn);
    // Queued before CountMusicSwitch runs, so that the switch which completes a gesture has its
    // event cancelled too.
    pendingMusicEvents.push_back(Own(Streams::Timer(GestureSpan).Subscribe([this, isOn](Unit) {
        Log_EventClick(music.TextKey(), {{"value", isOn}});
    })));
    onEditSount.Play();
    CountMusicSwitch();
}

void SettingsWindow::CountMusicSwitch() {
    const double now = Time::RealNow();
    musicSwitches.push_back(now);
    // Drops what is too old or too many. The switch just added has age 0, so the list never runs
    // empty here.
    while (musicSwitches.size() > GestureSwitches || now - musicSwitches.front() > GestureSpan)
        musicSwitches.pop_front();
    // Switches at 0, 0.3, 0.6 and 0.9 seconds make a gesture. With 0, 0.5, 0.9 and 1.2 the first
    // is dropped as too old, and three aren't enough.
    if (now < gestureRestsUntil || musicSwitches.size() < GestureSwitches) return;

    std::vector<std::string> times;
    // Emptying the list makes the next gesture start its count from nothing.
    for (const double time : std::exchange(musicSwitches, {})) times.push_back(Format("{0}", float(time)));
    Log::Console(Join(times, " -- "));
    gestureRestsUntil = now + GestureRest;
    // The four switches of the gesture were no choice about music, so their waiting events are
    // cancelled.
    for (Disposable& event : std::exchange(pendingMusicEvents, {})) event.Dispose();
    LogUpload::CreateAndUploadZip("Отправлено с кнопки настроек музыки", "");
}

}  // namespace Vrumble
