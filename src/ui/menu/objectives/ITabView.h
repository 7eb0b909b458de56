#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class TabButton;

/// A tab that wants to know its own button, to put an alert on it.
class ITabView {
public:
    virtual ~ITabView() = default;

    virtual TabButton* GetButton() const = 0;
    virtual void SetButton(TabButton* value) = 0;
};

}  // namespace Vrumble
