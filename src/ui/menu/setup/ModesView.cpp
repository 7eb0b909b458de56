/*
 * Makes a card for each game mode, keeps one highlighted and saves the choice when the button is
 * pressed. A press on a card only moves the highlight through lastSelected; the profile changes in
 * Select. Each show refreshes the locks and returns the highlight to the mode in the profile.
 */
#include "ui/menu/setup/ModesView.h"

#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "ride/GameMode.h"
#include "ride/GamemodeSettings.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/setup/ModeView.h"

namespace Vrumble {

DEFINE_TYPE(ModesView, BASES(View<>) FIELDS(cardTemplate, container, selectButton, selectButtonDisableMask))

void ModesView::OnInit() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(selectButton, WhileAlive(*this, &ModesView::Select)));

    const GamemodeSettings& settings = GamemodeSettings::Current();
    for (GameMode* mode : settings.Modes()) {
        const Handle<ModeView> view = Instantiate(*cardTemplate, container.Get());
        view->Init(*mode);
        // The event carries no argument, so each subscription holds the handle of its own card.
        AddToThis(view->Clicked().Subscribe([this, view] { Highlight(*view); }));
        views.push_back(view);
    }
    // The first mode takes the place of one that doesn't exist.
    if (const GameMode* chosen = settings.Find(Profile::CurrentGamemode())) Profile::SetCurrentGamemode(*chosen);
}

void ModesView::OnShow() {
    for (ModeView* view : views) {
        view->Refresh();
        if (view->GetGameMode()->Name() == Profile::CurrentGamemode()) Highlight(*view);
    }
}

void ModesView::Highlight(ModeView& view) {
    if (lastSelected) lastSelected->SetSelected(false);
    lastSelected = &view;
    view.SetSelected(true);
    // A locked mode can be looked at, but its button is covered.
    selectButtonDisableMask->SetActive(!view.GetGameMode()->IsUnlocked());
}

void ModesView::Select() {
    GameMode* mode = lastSelected ? lastSelected->GetGameMode() : nullptr;
    // Nothing is saved without a highlighted, unlocked mode or while the view isn't visible.
    if (!mode || !mode->IsUnlocked() || !ViewExtensions::IsVisible(*this)) return;
    // Saved before the event, so listeners read the new mode from the profile.
    Profile::SetCurrentGamemode(*mode);
    Profile::OnChanged();
    gameModeSelected.Raise(*mode);
}

}  // namespace Vrumble
