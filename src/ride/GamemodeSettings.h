#pragma once

#include <optional>

#include "core/settings/ScriptableSettings.h"
#include "ride/GameMode.h"

namespace Vrumble {

/// The game modes that there are. Everything that remembers a mode does it by the name of its asset.
class GamemodeSettings final : public ScriptableSettings<GamemodeSettings> {
    DECLARE_TYPE(GamemodeSettings)
public:
    const std::vector<Handle<GameMode>>& Modes() const { return modes; }

    /// The first mode stands in for a name that none has. Null without any.
    GameMode* Find(const std::string& name) const;
    /// Null when there is none of the class.
    template <class TMode>
    TMode* Find() const {
        for (GameMode* mode : modes)
            if (auto* found = dynamic_cast<TMode*>(mode)) return found;
        return nullptr;
    }

    template <class TMode>
    bool IsUnlocked() const {
        const TMode* mode = Find<TMode>();
        return mode && mode->IsUnlocked();
    }
    /// False for a name that no mode has.
    bool IsUnlockedMode(const std::string& name) const;
    /// Whether there is a mode that the player could play, and never has.
    bool HasUnplayedMode() const;

    /// What the next ride plays: the story where the player is to go on with it, else what the player chose.
    GameMode* GetNextMode() const;
    /// The mode of the ride that is on, which keeps it to its end. Between rides that of the next one.
    GameMode* GetCurrentMode() const;
    /// The name of the current mode; nothing without any modes.
    static std::optional<std::string> CurrentModeName();

    static std::vector<std::string> GetNames();

private:
    GameMode* FindExactly(const std::string& name) const;

    std::vector<Handle<GameMode>> modes;
};

}  // namespace Vrumble
