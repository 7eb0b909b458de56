#include "engine/platform/services/CallRecord.h"

#include <nlohmann/json.hpp>

#include "engine/base/FirstUse.h"
#include "engine/platform/Files.h"
#include "engine/platform/SpareFiles.h"

namespace Engine::Services {

std::filesystem::path CallRecord::File() {
    return Files::DataFolder() / "services" / "calls.jsonl";
}

void CallRecord::Add(const char* call, const nlohmann::ordered_json& arguments) {
    // An earlier run's record would grow for ever.
    static FirstUse<std::filesystem::path> begun;
    if (*begun != File()) {
        *begun = File();
        std::error_code refused;
        std::filesystem::remove(*begun, refused);
    }
    nlohmann::ordered_json line = {{"call", call}};
    if (!arguments.is_null()) line.update(arguments);  // many calls have none
    const std::string text = line.dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace) + "\n";
    SpareFiles::Append(*begun, text);  // a service needs no disk
}

}  // namespace Engine::Services
