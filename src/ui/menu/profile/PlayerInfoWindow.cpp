/*
 * Shows the player's avatar, name, level, rank and ride figures, and lets the name be edited in
 * place. Name, level, rank and figures are read anew at each OnShow, while the avatar is loaded at
 * creation and after each change in the profile. Editing swaps the name for a text field, and
 * EndEditing swaps them back whether the new name was taken or not.
 */
#include "ui/menu/profile/PlayerInfoWindow.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <string>
#include <utility>

#include "app/abtests/AbWrappers.h"
#include "app/profile/AvatarsList.h"
#include "app/profile/Profile.h"
#include "core/assets/AddressableHelper.h"
#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "engine/base/Format.h"
#include "engine/base/NumberText.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextField.h"
#include "scoring/ProfileInfo.h"
#include "scoring/timeline/TimelineSettings.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/menu/profile/PlayerAvatarsWindow.h"
#include "ui/menu/profile/PlayerInfoItemView.h"

namespace Vrumble {

namespace {

constexpr double AvatarReloadDelay = 0.15;

/// Hours don't begin again after a day.
std::string AsHoursRidden(std::int64_t seconds) {
    // 93784 seconds give 93784 / 3600 = 26 hours, 1563 % 60 = 3 minutes and 4 seconds, so
    // "26:03:04".
    return Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace

DEFINE_TYPE(PlayerInfoWindow,
            BASES(NavigableWindow) FIELDS(avatarImage, avatarField, openAwatarButton, profileName, editNameButton,
                                          editingNameField, levelLableBlock, level, scorePlace, timeInGame, maxSP,
                                          favoriteCar, deathCount, brokenItems, carsInGarage, playerInfoItemViews)
                CALLS(EditName))

void PlayerInfoWindow::OnCreate() {
    levelLableBlock->SetActive(AbWrappers::casual_mode::AllowTimeLine());
    SetPlayerAvatar();
    Own(Profile::OnAvatarChanged().Subscribe([this] { SetPlayerAvatar(); }));
    Own(ButtonExtensions::OnClickUseFadeDuration(openAwatarButton,
                                                 WhileAlive(*this, &PlayerInfoWindow::OpenAvatarWindow)));

    // The fast check is the field's own rule; the full one decides at submission whether the name
    // is saved.
    editingNameField->SetRule(&Profile::IsValidName_Fast);
    Own(editingNameField->Submitted().Add([this](const std::string& text) {
        if (Profile::IsValidName_Full(text)) Profile::SetName(text);
        EndEditing();
    }));
    // Leaving the field without submitting drops the typed text.
    Own(editingNameField->Deselected().Add([this](const std::string&) { EndEditing(); }));
}

void PlayerInfoWindow::OnShow() {
    ShowFigures();
    level->SetText(ToText(AbWrappers::timeline::GetActualSettings().GetCurrentLevelIndex()));
    profileName->SetText(Profile::Name());
    const int rank = ProfileInfo::ScoreWorldRank();
    // The parent is switched and not just the text, so whatever stands beside the number goes with
    // it. A rank of 0 or less counts as none.
    scorePlace->GetTransform().Parent()->Owner().SetActive(rank > 0);
    scorePlace->SetText(Format("#{0}", rank));
}

void PlayerInfoWindow::ShowFigures() {
    // The order here decides which view gets which figure. The labels are held by reference, and
    // the values are already text.
    const std::pair<const LabelInfo&, std::string> figures[] = {
        {timeInGame, AsHoursRidden(ProfileInfo::PlayedTime())}, {maxSP, ToText(ProfileInfo::MaxSPInRide())},
        {favoriteCar, ProfileInfo::FavoredCar().ModelName()},   {deathCount, ToText(ProfileInfo::Crashes())},
        {brokenItems, ToText(ProfileInfo::VrumbleCount())},     {carsInGarage, ToText(ProfileInfo::CarCount())}};
    // Figures without a view are left out, and views beyond the sixth stay untouched.
    for (std::size_t i = 0; i < std::min(std::size(figures), playerInfoItemViews.size()); ++i)
        playerInfoItemViews[i]->SetData({figures[i].first.Info(), figures[i].first.GetIcon(), figures[i].second});
}

void PlayerInfoWindow::SetPlayerAvatar() {
    Own(Streams::Timer(AvatarReloadDelay).Subscribe([this](Unit) {
        Log::UI().AddText("reload player avatar");
        const int index = Profile::AvatarIndex();
        if (!AvatarsList::Has(index)) return;
        // The window owns the timer but not the load, so the picture may come after the window is
        // gone; hence a handle here instead of this.
        const std::function<void(Sprite*)> show = [window = Handle<PlayerInfoWindow>(this), index](Sprite* avatar) {
            // The avatar may have changed during the load: if the player went from 2 to 5, a late
            // picture of 2 is dropped.
            if (!window || !avatar || index != Profile::AvatarIndex()) return;
            window->avatarImage->SetSprite(avatar);
            window->avatarField->SetColor(AvatarsList::GetAvatarColor(index));
        };
        AddressableHelper::LoadAssetAsync<Sprite>(AvatarsList::GetAvatarReference(index), show);
    }));
}

void PlayerInfoWindow::OpenAvatarWindow() {
    // Made at the first press and used again after that. Loading may fail, so the handle is
    // checked once more.
    if (!avatarsWindow) avatarsWindow = LoadAndCreate<PlayerAvatarsWindow>(*GetTransform().Parent());
    if (avatarsWindow) avatarsWindow->Show();
}

void PlayerInfoWindow::EditName() {
    // The disabled button also marks that editing is going on; EndEditing relies on it.
    editNameButton->SetInteractable(false);
    profileName->Owner().SetActive(false);
    // Editing starts with an empty field, not with the present name.
    editingNameField->SetTextWithoutNotice("");
    editingNameField->Owner().SetActive(true);
    editingNameField->Activate();
}

void PlayerInfoWindow::EndEditing() {
    // Submitting and losing focus both lead here, so a second call for the same edit returns at
    // once.
    if (editNameButton->IsInteractable()) return;
    editNameButton->SetInteractable(true);
    profileName->Owner().SetActive(true);
    // Read back from the profile: a name that passed shows up, and after a refused one the old
    // name returns.
    profileName->SetText(Profile::Name());
    editingNameField->Owner().SetActive(false);
}

}  // namespace Vrumble
