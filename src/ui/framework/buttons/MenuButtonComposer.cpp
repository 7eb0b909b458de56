/*
 * Lets a group of menu buttons be used as one. Commands run through ForEach, which passes over
 * handles whose button no longer exists, while questions go to First. Nothing is remembered for
 * later: a button added after a command does not receive it.
 */
#include "ui/framework/buttons/MenuButtonComposer.h"

#include "engine/base/Error.h"

namespace Vrumble {

DEFINE_TYPE(MenuButtonComposer, BASES(MenuButtonBase))

MenuButtonBase& MenuButtonComposer::First() const {
    // Questions need an answer and therefore throw on an empty group, whereas commands on one
    // simply do nothing.
    if (innerButtons.empty()) throw InvalidOperationError("\"" + Name() + "\" has no buttons yet");
    return *innerButtons.front().operator->();
}

template <class Action>
void MenuButtonComposer::ForEach(Action action) {
    // The action must not add buttons to this composer, since growing the vector would invalidate
    // the loop.
    for (const Handle<MenuButtonBase>& button : innerButtons)
        if (button) action(*button);
}

Disposable MenuButtonComposer::AddClicked(std::function<void()> handler) {
    std::vector<Disposable> all;
    // Each button gets its own copy of the handler, so a press on any one of them runs it.
    ForEach([&](MenuButtonBase& button) { all.push_back(button.AddClicked(handler)); });
    // The caller holds one Disposable that stands for all subscriptions, and disposing it ends
    // them together.
    return Disposable([all = std::move(all)] {
        for (const Disposable& subscription : all) subscription.Dispose();
    });
}

void MenuButtonComposer::Init(const WindowInfo& info, std::function<void()> onClick) {
    // `onClick` is copied for each button. Moving it would leave nothing for the buttons after the
    // first.
    ForEach([&](MenuButtonBase& button) { button.Init(info, onClick); });
}

void MenuButtonComposer::Init(const std::string& text, Sprite* sprite, std::function<void()> onClick) {
    ForEach([&](MenuButtonBase& button) { button.Init(text, sprite, onClick); });
}

void MenuButtonComposer::ResetState() {
    ForEach([](MenuButtonBase& button) { button.ResetState(); });
}

void MenuButtonComposer::SetAlert(bool value) {
    ForEach([&](MenuButtonBase& button) { button.SetAlert(value); });
}

void MenuButtonComposer::SetActive(bool value) {
    // Switches the inner buttons' objects; the composer's own object stays as it is.
    ForEach([&](MenuButtonBase& button) { button.SetActive(value); });
}

void MenuButtonComposer::SetComingSoon(const ComingSoonOptions* options) {
    // The overload with a bool in the base class also arrives here, as SetState does at SetActive
    // and SetInteractable.
    ForEach([&](MenuButtonBase& button) { button.SetComingSoon(options); });
}

void MenuButtonComposer::SetInteractable(bool value) {
    ForEach([&](MenuButtonBase& button) { button.SetInteractable(value); });
}

void MenuButtonComposer::SetSpecialObjectState(bool value) {
    ForEach([&](MenuButtonBase& button) { button.SetSpecialObjectState(value); });
}

void MenuButtonComposer::SetTimer(DateTime date) {
    ForEach([&](MenuButtonBase& button) { button.SetTimer(date); });
}

void MenuButtonComposer::StopTimer() {
    ForEach([](MenuButtonBase& button) { button.StopTimer(); });
}

}  // namespace Vrumble
