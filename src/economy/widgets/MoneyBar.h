#pragma once

#include <vector>

#include "economy/kinds/SerializedWealthType.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

class WealthItem;

/// What the player has of some kinds, always up to date.
class MoneyBar final : public SimpleWindow {
    DECLARE_TYPE(MoneyBar)
public:
    struct WealthTypeItem {
        REFLECT_RECORD(WealthTypeItem, FIELDS(wealthType, item))

        SerializedWealthType wealthType;
        Handle<WealthItem> item;
    };

    void DisplayCurrentWealth();

protected:
    void OnStart() override;

private:
    std::vector<WealthTypeItem> items;
};

}  // namespace Vrumble
