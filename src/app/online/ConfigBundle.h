#pragma once

#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/base/IgnoreCase.h"

namespace Vrumble {

/// Values of settings as JSON texts, read from a zip archive: one file for each key, "enemies/early.json" for
/// "enemies/early". Upper and lower case don't matter.
class ConfigBundle {
public:
    ConfigBundle() = default;
    /// Raises DataError for what isn't an archive.
    explicit ConfigBundle(std::string_view archive);

    std::size_t Count() const { return settings.size(); }
    bool HasSettings(const std::string& entryName, std::string& json) const;
    std::string ToString() const;

private:
    IgnoreCaseMap<std::string> settings;  ///< by the name in the archive
};

}  // namespace Vrumble
