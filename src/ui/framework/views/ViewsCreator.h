#pragma once

#include <type_traits>
#include <vector>

#include "engine/scene/SceneObject.h"

/// Makes many views of one template, each as a child of the container.
namespace Vrumble::ViewsCreator {

/// `postCreationAction` gets each copy.
template <class TView, class Action = void (*)(TView&)>
std::vector<TView*> CreateViews(
    const TView& viewTemplate, Transform& container, int count, Action postCreationAction = [](TView&) {}) {
    std::vector<TView*> views;
    views.reserve(count);
    for (int i = 0; i < count; ++i) {
        views.push_back(Instantiate(viewTemplate, &container));
        postCreationAction(*views.back());
    }
    return views;
}

/// Makes a view for each piece of data and gives it to the view, which isn't shown yet. `postCreationAction` gets each
/// copy, and its index if it wants to.
template <class TView, class D, class Action = void (*)(TView&)>
std::vector<TView*> CreateViews(
    const TView& viewTemplate, Transform& container, const std::vector<D>& data,
    Action postCreationAction = [](TView&) {}) {
    std::vector<TView*> views;
    views.reserve(data.size());
    // The loop goes by index, since an action may add to the data.
    for (std::size_t i = 0; i < data.size(); ++i) {
        TView* view = Instantiate(viewTemplate, &container);
        view->Assign(data[i]);
        if constexpr (std::is_invocable_v<Action&, TView&, int>) {
            postCreationAction(*view, static_cast<int>(i));
        } else {
            postCreationAction(*view);
        }
        views.push_back(view);
    }
    return views;
}

}  // namespace Vrumble::ViewsCreator
