#pragma once

#include <functional>
#include <type_traits>

#include "core/Vrumble.h"
#include "engine/events/Stream.h"
#include "ui/framework/views/IView.h"

namespace Vrumble {

class IShowHideHandler;

/// What can be done with any view. A handle can stand for the view everywhere, also an empty one.
namespace ViewExtensions {

// The following functions never throw: a missing view or handler, and whatever showing it throws, become a line in the
// log "view".

void Show(IView<>* view);
void Hide(IView<>* view);
void SetShowing(IView<>* view, bool value);

// The unsafe versions pass on what showing the view throws.

void ShowUnsafe(IView<>& view);
void HideUnsafe(IView<>& view);

bool IsValidSelf(const IView<>* view);
bool IsValidSelf(const IShowHideHandler* handler);
/// The view and its handler are there.
bool IsValid(IView<>* view);
bool IsVisible(const IShowHideHandler& handler);
bool IsVisible(IView<>& view);

/// Sends the view each time that it has been shown, hidden. The view has to be a scene component.
Stream<IView<>*> Showed_AsObservable(IView<>& view);
Stream<IView<>*> Hided_AsObservable(IView<>& view);
/// Sends each time the handler has been shown.
Stream<IShowHideHandler*> Showed_AsObservable(IShowHideHandler& handler);
Stream<IShowHideHandler*> Hided_AsObservable(IShowHideHandler& handler);

/// These listeners hear of the next time alone.
Disposable Showed_AddSingleTimeListener(IView<>& view, std::function<void()> listener);
Disposable Hided_AddSingleTimeListener(IView<>& view, std::function<void()> listener);
inline Disposable DoOnFirstShowed(IView<>& view, std::function<void()> listener) {
    return Showed_AddSingleTimeListener(view, std::move(listener));
}
inline Disposable DoOnFirstHided(IView<>& view, std::function<void()> listener) {
    return Hided_AddSingleTimeListener(view, std::move(listener));
}

/// Whether it shows anything: not a missing object, and not a mere notice.
template <class TData>
bool HasData(const IView<TData>& view) {
    if constexpr (std::is_same_v<TData, Unit>) {
        return false;
    } else if constexpr (std::is_constructible_v<bool, const TData&> && !std::is_arithmetic_v<TData>) {
        return static_cast<bool>(view.Data());
    } else {
        return true;
    }
}

}  // namespace ViewExtensions

}  // namespace Vrumble
