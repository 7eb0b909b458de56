#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace Engine {

/// A text that must not get into a log, a file or a message by accident: it can't be streamed, formatted or
/// joined, only revealed to the one call that needs it.
class Secret {
public:
    Secret() = default;
    explicit Secret(std::string text) : text(std::move(text)) {}

    const std::string& Reveal() const { return text; }
    bool IsEmpty() const { return text.empty(); }

private:
    std::string text;
};

/// Keys, salts, addresses and codes that are nobody's business. `resources/private-settings.txt` holds harmless
/// stand-ins for all of them; the real ones lie on the device, in a file of the same name in the settings folder
/// (`~/.config/vrumble`).
class PrivateSettings {
public:
    /// Raises ArgumentError when neither file has it.
    static Secret Get(std::string_view name);
};

}  // namespace Engine
