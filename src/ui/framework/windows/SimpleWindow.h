#pragma once

#include <memory>
#include <string>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/framework/windows/BaseWindow.h"

namespace Engine {
class Canvas;
}

namespace Vrumble {

class DialogWindow;
class ShowHideHandler;
class UITemplateSettings;

/// A window that is shown and hidden by the handler beside it, else by its canvas. ViewExtensions do it.
///
/// It begins when it is first enabled, or when somebody asks for its handler before that.
class SimpleWindow : public BaseWindow {
    DECLARE_TYPE(SimpleWindow)
public:
    IShowHideHandler* GetShowHideHandler() override;
    // The window's handler answers these. They raise InvalidOperationError once it is gone.

    Event<>& Shown() { return Handler().Shown(); }
    Event<>& Hided() { return Handler().Hided(); }
    bool IsShowing();
    /// Null when it is shown by something else.
    Canvas* GetCanvas() const { return window; }

    /// A dialog in front of this window, as its template has it.
    virtual DialogWindow* CreateOkDialog(Transform& parent);
    virtual DialogWindow* CreateOkDialog(Transform& parent, const std::string& message);

    // Windows of a class have their template at "Prefabs/UI/" and the name of the class.

    /// Null when there is none.
    template <class T>
    static T* LoadFromResources() {
        return static_cast<T*>(LoadFromResources(TypeOf<T>()));
    }
    /// A hidden copy below the parent. False when there is no template.
    template <class T>
    static bool TryLoadAndCreate(Transform& parent, T*& window) {
        window = static_cast<T*>(TryLoadAndCreate(TypeOf<T>(), parent));
        return window;
    }
    /// A hidden copy below the parent. Null, and an error in the console, when there is no template.
    template <class T>
    static T* LoadAndCreate(Transform& parent) {
        return static_cast<T*>(LoadAndCreate(TypeOf<T>(), parent));
    }
    static SimpleWindow* LoadAndCreate(const TypeInfo& type, Transform& parent);

protected:
    SimpleWindow() = default;

    /// Who overrides these calls them first.
    void OnEnable() override { EnsureInitialized(); }
    void OnDisposing() override;

    virtual const UITemplateSettings& TemplateSettings() const;
    // What these throw goes to the console.
    virtual void OnInit() {}
    virtual void OnShow() {}
    virtual void OnHide() {}

private:
    class StateHandler;

    /// Hears of both, whatever subclasses do when they are shown and hidden.
    virtual void NoteShowing(bool /*isShowing*/) {}

    static SimpleWindow* LoadFromResources(const TypeInfo& type);
    static SimpleWindow* TryLoadAndCreate(const TypeInfo& type, Transform& parent);

    void EnsureInitialized();
    void ChooseHandler();
    IShowHideHandler& Handler();

    Handle<Canvas> window;  ///< that of its own object when none is set
    Handle<ShowHideHandler> overridedStateHandler;
    std::shared_ptr<StateHandler> stateHandler;  ///< null when the handler is a component
    bool isInitialized = false;
};

}  // namespace Vrumble
