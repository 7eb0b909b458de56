#pragma once

#include <concepts>
#include <unordered_map>

#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

template <class T>
concept ProvidableWindow = std::derived_from<T, SimpleWindow> && std::derived_from<T, IProvidableWindow>;

/// Has one window of each class.
class IWindowsProvider {
public:
    virtual ~IWindowsProvider() = default;
    virtual Transform& Container() = 0;

    /// Makes it on first need, hidden. Null when it has no template.
    template <ProvidableWindow TWindow>
    TWindow* GetWindow() {
        return static_cast<TWindow*>(GetWindow(TypeOf<TWindow>()));
    }
    /// The window if it is there already.
    template <ProvidableWindow TWindow>
    bool HasWindow(TWindow*& window) {
        window = static_cast<TWindow*>(FindWindow(TypeOf<TWindow>()));
        return window;
    }

protected:
    virtual SimpleWindow* GetWindow(const TypeInfo& type) = 0;
    virtual SimpleWindow* FindWindow(const TypeInfo& type) = 0;
};

/// Makes the pop-up windows of its scene when they are needed, and keeps the more important ones in front.
class WindowsProvider : public Component, public IWindowsProvider {
    DECLARE_TYPE(WindowsProvider)
public:
    using IWindowsProvider::GetWindow;

    /// The one created last; empty when that is gone.
    static Handle<WindowsProvider> Current();
    static Transform& WindowParent() { return Current()->Container(); }

    Transform& Container() override;
    virtual void SortWindows();

protected:
    void OnCreate() override;

    SimpleWindow* GetWindow(const TypeInfo& type) override;
    SimpleWindow* FindWindow(const TypeInfo& type) override;

private:
    Handle<Transform> container;  ///< its own object when none is set
    std::unordered_map<const TypeInfo*, Handle<SimpleWindow>> windowMap;
};

}  // namespace Vrumble
