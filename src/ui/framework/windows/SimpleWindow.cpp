/*
 * Settles what shows and hides a window, passes its events on to the window, and makes windows and
 * dialogs from templates. EnsureInitialized does the first two once: ChooseHandler picks a
 * component or a StateHandler over the canvas, then the handler's events are led to NoteShowing
 * and to OnShow or OnHide. Later calls go through that handler, and disposing hides the window
 * before the handler is disposed of. The static loaders find a template by the name of its type
 * and copy it.
 */
#include "ui/framework/windows/SimpleWindow.h"

#include "core/settings/ResourceLoader.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/framework/views/InstantShowHideHandlers.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/framework/windows/UITemplateSettings.h"

namespace Vrumble {

/// Enables and disables the window's canvas. It says nothing about the state that it finds.
class SimpleWindow::StateHandler final : public IShowHideHandler {
public:
    explicit StateHandler(Canvas* window) : window(window) {}

    Event<>& Shown() override { return shown; }
    Event<>& Hided() override { return hided; }
    ShowState State() const override { return ShowState::Create(window && window->IsEnabled()); }
    void Show() override { Set(true); }
    void Hide() override { Set(false); }
    void Dispose() override {
        shown.RemoveAll();
        hided.RemoveAll();
    }

private:
    void Set(bool isShowing) {
        // Without a real change there is no event, so showing a shown window twice tells listeners
        // nothing.
        if (!window || window->IsEnabled() == isShowing) return;
        // The canvas changes before the event, so a listener that asks for State gets the new one.
        window->SetEnabled(isShowing);
        (isShowing ? shown : hided).Raise();
    }

    Handle<Canvas> window;
    Event<> shown;
    Event<> hided;
};

DEFINE_TYPE(SimpleWindow, BASES(BaseWindow) FIELDS(window, overridedStateHandler))

IShowHideHandler* SimpleWindow::GetShowHideHandler() {
    EnsureInitialized();
    if (stateHandler) return stateHandler.get();
    return overridedStateHandler;
}

IShowHideHandler& SimpleWindow::Handler() {
    IShowHideHandler* handler = GetShowHideHandler();
    if (!handler) throw InvalidOperationError("What shows the window \"" + Name() + "\" is gone");
    return *handler;
}

bool SimpleWindow::IsShowing() {
    // A canvas or handler that is already set can answer without starting the window. With
    // neither, one has to be chosen first.
    if (!window && !overridedStateHandler) EnsureInitialized();
    return overridedStateHandler ? overridedStateHandler->State().IsShowing() : window && window->IsEnabled();
}

void SimpleWindow::EnsureInitialized() {
    if (isInitialized) return;
    // Set before the rest, because Handler comes back here through GetShowHideHandler and would
    // recurse without end.
    isInitialized = true;
    ChooseHandler();
    IShowHideHandler& handler = Handler();
    AddToThis(handler.Shown().Subscribe([this] {
        NoteShowing(true);
        Guarded([&] { OnShow(); });
    }));
    AddToThis(handler.Hided().Subscribe([this] {
        NoteShowing(false);
        Guarded([&] { OnHide(); });
    }));
    // Comes after the subscriptions, so a window that shows or hides itself in OnInit gets its own
    // events.
    OnInit();
}

void SimpleWindow::ChooseHandler() {
    // A canvas without a group is taken as it is. Otherwise a handler beside the window is used,
    // then a new one for the group, and with no group either, one that goes by activity. A handler
    // that was set beforehand outranks them all.
    if (!window) {
        // Unlike a view, a window with both goes by its canvas group.
        const bool hasGroup = Get<CanvasGroup>();
        if (!hasGroup) window = Get<Canvas>();
        if (!window && !overridedStateHandler) {
            overridedStateHandler = Get<ShowHideHandler>();
            if (!overridedStateHandler && hasGroup) overridedStateHandler = Owner().Add<CanvasGroupShowHideHandler>();
            if (!overridedStateHandler) overridedStateHandler = Owner().Add<ActivationShowHideHandler>();
        }
    }
    // With no component chosen, `window` is set here. StateHandler is complete in this file, which
    // make_shared needs.
    if (!overridedStateHandler) stateHandler = std::make_shared<StateHandler>(window);
}

void SimpleWindow::OnDisposing() {
    // Asking for the handler of a window that never began would initialize it while it is being
    // disposed of.
    if (!isInitialized) return;
    // Hiding comes first, since StateHandler drops its listeners in Dispose and they would miss
    // the event.
    ViewExtensions::Hide(this);
    if (IShowHideHandler* handler = GetShowHideHandler()) handler->Dispose();
}

const UITemplateSettings& SimpleWindow::TemplateSettings() const {
    return UITemplateSettings::Current();
}

DialogWindow* SimpleWindow::CreateOkDialog(Transform& parent) {
    const DialogWindow* source = TemplateSettings().OkDialogWindow();
    if (!source) throw InvalidOperationError("The UI's settings name no template for dialogs");
    DialogWindow* dialog = Instantiate(*source, &parent);
    const Canvas* own = Canvas::Of(GetTransform());
    // One above this window: with an order of 5 here, the dialog gets 6. If either has no canvas,
    // the dialog keeps its template's order.
    if (Canvas* canvas = dialog->Get<Canvas>(); canvas && own) canvas->SetOrder(own->Order() + 1);
    return dialog;
}

DialogWindow* SimpleWindow::CreateOkDialog(Transform& parent, const std::string& message) {
    DialogWindow* dialog = CreateOkDialog(parent);
    dialog->InitAndShow(message);
    return dialog;
}

SimpleWindow* SimpleWindow::LoadFromResources(const TypeInfo& type) {
    const SceneObject* source = ResourceLoader::LoadTemplate("UI/" + std::string(type.name));
    if (!source) return nullptr;
    // The template's object may hold several windows. The check of the type is what the header's
    // static_cast to T relies on.
    for (SimpleWindow* window : source->GetAll<SimpleWindow>())
        if (window->GetType().Is(type)) return window;
    return nullptr;
}

SimpleWindow* SimpleWindow::TryLoadAndCreate(const TypeInfo& type, Transform& parent) {
    const SimpleWindow* source = LoadFromResources(type);
    if (!source) return nullptr;
    SimpleWindow* window = Instantiate(*source, &parent);
    ViewExtensions::Hide(window);
    return window;
}

SimpleWindow* SimpleWindow::LoadAndCreate(const TypeInfo& type, Transform& parent) {
    SimpleWindow* window = TryLoadAndCreate(type, parent);
    if (!window) Console::Error("ОШИБКА! ОТСУТСТВУЕТ ПРЕФАБ UI/" + std::string(type.name));
    return window;
}

}  // namespace Vrumble
