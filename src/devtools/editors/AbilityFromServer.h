#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class DropDown;
}  // namespace Engine

namespace Vrumble {

class Ability;

/// Offers ready-made data for an ability, once a server has sent some. No server does so yet.
class AbilityFromServer final : public Component {
    DECLARE_TYPE(AbilityFromServer)
public:
    static constexpr const char* LIST_NAME = "abil.php";
    static constexpr const char* KEYWORD = "abil/";

    /// Offers the data whose names begin with the ability's, now or when the list has come. Null offers none. Without
    /// an action the last one stays.
    void Init(Ability* ability, std::function<void(const std::string&)> onSelectAction = {});
    /// The list has come: `["a","b"]`.
    void GetAbilNames(const std::string& data);
    /// Hands the chosen data to the action.
    void DisplaySelectedAbilConfig();

    OrderedMap<std::string, std::string> abilDataDict;  ///< JSON texts by their names

private:
    void ShowOffers();

    Handle<DropDown> dropdown;
    Handle<Button> selectBtn;

    bool loaded = false;
    Handle<Ability> target;
    std::vector<std::string> matched;
    std::function<void(const std::string&)> onSelect;
};

}  // namespace Vrumble
