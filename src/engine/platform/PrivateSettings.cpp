/*
 * Looks a name up in the settings folder first and in the resource folder after it, reading the
 * file anew for each question. The first hit wins, so a device's own value hides the one that came
 * with the game.
 */
#include "engine/platform/PrivateSettings.h"

#include <optional>

#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Engine {
namespace {

constexpr const char* FileName = "private-settings.txt";

std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view Blanks = " \t\r";
    const std::size_t first = text.find_first_not_of(Blanks);
    return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(Blanks) - first + 1);
}

/// Lines are `name = value`; those that begin with "#" are comments.
std::optional<Secret> Find(const std::filesystem::path& folder, std::string_view name) {
    // A file that gives no text counts as empty, and the search goes on in the next folder.
    const std::string content = Files::Read(folder / FileName).value_or("");
    std::string_view rest = content;
    while (!rest.empty()) {
        const std::string_view line = rest.substr(0, rest.find('\n'));
        // The 1 is for the line break, which the last line may lack: of a final "a=1" 3 characters
        // are removed, not 4.
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        // The first sign divides, so "k = a=b" has the value "a=b".
        const std::size_t sign = line.find('=');
        if (sign == std::string_view::npos || Trimmed(line).starts_with('#')) continue;
        if (Trimmed(line.substr(0, sign)) == name) return Secret(std::string(Trimmed(line.substr(sign + 1))));
    }
    return std::nullopt;
}

}  // namespace

Secret PrivateSettings::Get(std::string_view name) {
    for (const std::filesystem::path& folder : {Files::SettingsFolder(), Files::ResourceFolder()})
        if (auto secret = Find(folder, name)) return *std::move(secret);
    throw ArgumentError("there is no private setting \"" + std::string(name) + "\"");
}

}  // namespace Engine
