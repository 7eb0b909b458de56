#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/base/IgnoreCase.h"

namespace Engine {
struct TypeInfo;
}

namespace Vrumble {

/// Values of settings as JSON texts, read from a zip archive: one file for each key, "enemies/early.json" for
/// "enemies/early". Upper and lower case don't matter.
class ConfigBundle {
public:
    /// Every entry begins with it.
    static constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

    ConfigBundle() = default;
    /// Raises DataError for what isn't an archive.
    explicit ConfigBundle(std::string_view archive);
    /// A missing or damaged file gives an empty bundle.
    static ConfigBundle FromFile(const std::filesystem::path& path);

    static std::string EntryNameOf(const std::string& key);

    std::size_t Count() const { return settings.size(); }
    bool HasSettings(const std::string& entryName, std::string& json) const;
    /// The bundle as a `KeyObjectFactory`. An entry that can't be read as that type counts as missing.
    bool Read(const std::string& key, const TypeInfo& type, void* object) const;
    std::string ToString() const;

private:
    IgnoreCaseMap<std::string> settings;  ///< by the name in the archive
};

}  // namespace Vrumble
