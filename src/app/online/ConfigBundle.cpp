#include "app/online/ConfigBundle.h"

#include "core/storage/Zip.h"
#include "engine/platform/Console.h"

namespace Vrumble {

ConfigBundle::ConfigBundle(std::string_view archive) {
    constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
    constexpr std::size_t LargestContent = 4 << 20;  // bytes
    for (Zip::Entry& entry : Zip::Unpack(archive, LargestContent)) {
        if (entry.content.starts_with(ByteOrderMark)) entry.content.erase(0, ByteOrderMark.size());
        settings[entry.name] = std::move(entry.content);
    }
}

bool ConfigBundle::HasSettings(const std::string& entryName, std::string& json) const {
    const auto found = settings.find(entryName);
    if (found == settings.end()) {
        Console::Log("not found json for key " + entryName);
        return false;
    }
    json = found->second;
    Console::Log("json for key '" + entryName + "':\n" + json);
    return true;
}

std::string ConfigBundle::ToString() const {
    std::string result;
    for (const auto& [name, json] : settings) {
        if (!result.empty()) result += '\n';
        result += name + ": " + json;
    }
    return result;
}

}  // namespace Vrumble
