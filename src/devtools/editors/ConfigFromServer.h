#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Lists the names of car configurations that a server offers. No server does so yet.
class ConfigFromServer final : public Component {
    DECLARE_TYPE(ConfigFromServer)
public:
    static constexpr const char* LIST_NAME = "list.php";

    /// `["a","b"]` gives a and b.
    static std::vector<std::string> ParseNames(std::string_view data);

    /// The action is for the text of a configuration that has come.
    void Init(std::function<void(const std::string&)> onGetAction) { onGet = std::move(onGetAction); }
    /// Offers these names, with the first one chosen.
    void GetAllConfigNames(const std::string& data);

private:
    std::function<void(const std::string&)> onGet;
};

}  // namespace Vrumble
