#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class IShowHideHandler;

template <class TData = void>
class IView;

/// A piece of the UI that comes and goes. ViewExtensions show and hide it.
template <>
class IView<> {
public:
    virtual ~IView() = default;
    /// Knows how this one is shown and hidden. Null once that is gone.
    virtual IShowHideHandler* GetShowHideHandler() = 0;
};

/// What a view that shows data has besides.
template <class TData>
class IView {
public:
    virtual ~IView() = default;
    virtual const TData& Data() const = 0;
    virtual void Assign(TData data) = 0;
};

}  // namespace Vrumble
