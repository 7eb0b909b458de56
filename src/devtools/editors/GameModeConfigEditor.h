/*
 * Declares the editor that fills in the base class's hooks for a game mode, with one target that
 * may be null.
 */
#pragma once

#include <optional>
#include <string>

#include "devtools/editors/DataEditor.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class GameMode;

/// Edits the ride's own copy of its game mode.
class GameModeConfigEditor final : public DataEditor {
    DECLARE_TYPE(GameModeConfigEditor)
public:
    // The common end of the keys; PrefsKey puts the type's name before it.
    static constexpr const char* kBasekey = "gamemode.config.json";

    /// Null for none.
    void Init(GameMode* mode);
    void Save() override;
    static std::string PrefsKey(const GameMode& mode);

protected:
    void OnCreate() override;
    std::optional<Data> Read() const override;
    // Needs a target, unlike Read and Save, which accept null.
    void Write(const std::string& json) override;
    const char* HeaderWithoutTarget() const override { return "Current gamemode is null!"; }

private:
    Handle<GameMode> target;
};

}  // namespace Vrumble
