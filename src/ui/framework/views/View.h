#pragma once

#include <string>
#include <utility>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/IView.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

template <class TData = void>
class View;

/// Base of the pieces that screens are made of. It is shown and hidden by the handler beside it, and gets one when
/// there is none.
///
/// It begins with its creation, or when somebody asks for its handler before that.
template <>
class View<> : public DisposableBehaviour, public IView<> {
    DECLARE_TYPE(View)
public:
    IShowHideHandler* GetShowHideHandler() override;

    /// Writes a line to the log "view".
    static void LogMessage(const std::string& message, LogType type);

protected:
    View() = default;

    /// Who overrides this calls it first.
    void OnCreate() override { EnsureInitialized(); }

    virtual IShowHideHandler* GetOrCreateShowHideHandler();
    /// Runs once, when the handler is known.
    virtual void OnInit() {}
    // What these throw stops the later listeners of the handler.
    virtual void OnShow() {}
    virtual void OnHide() {}
    /// Before the transition of a handler that has some, else right before `OnShow`.
    virtual void OnBeforeShow() {}
    virtual void OnBeforeHide() {}

private:
    void EnsureInitialized();

    Handle<IShowHideHandler> showHideHandler;
    bool initialized = false;
};

/// A view of data. TData is a value, or a pointer of a kind that may outlive the view.
template <class TData>
class View : public View<>, public IView<TData> {
    REFLECT_CLASS(View, BASES(View<>))

    const TData& Data() const override { return data; }
    void Assign(TData value) override {
        data = std::move(value);
        OnAssign(data);
    }
    void Show(TData value) {
        Assign(std::move(value));
        ViewExtensions::Show(this);
    }

protected:
    View() = default;

    virtual void OnAssign(const TData& data) = 0;

private:
    TData data{};
};

}  // namespace Vrumble
