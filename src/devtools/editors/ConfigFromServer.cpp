/*
 * Turns a server's list of names into the options of the dropdown on the same object.
 */
#include "devtools/editors/ConfigFromServer.h"

#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/DropDown.h"

namespace Vrumble {

DEFINE_TYPE(ConfigFromServer, BASES(Component))

std::vector<std::string> ConfigFromServer::ParseNames(std::string_view data) {
    // The brackets go first, so that the quotes are outermost in each piece after the split.
    std::vector<std::string> names = Split(Trim(data, "[]"), ",");
    for (std::string& name : names) name = std::string(Trim(name, "\""));
    return names;
}

void ConfigFromServer::GetAllConfigNames(const std::string& data) {
    DropDown& dropdown = *Get<DropDown>();
    // The options must be in place before index 0 can choose among them.
    dropdown.SetOptions(ParseNames(data));
    dropdown.SetValue(0);
}

}  // namespace Vrumble
