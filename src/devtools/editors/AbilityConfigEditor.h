#pragma once

#include <optional>
#include <string>
#include <vector>

#include "devtools/editors/DataEditor.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class Ability;
class AbilityFromServer;

/// Edits the abilities of the player's older car, one at a time.
class AbilityConfigEditor final : public DataEditor {
    DECLARE_TYPE(AbilityConfigEditor)
public:
    static constexpr const char* kAbility = "ability.config.json";

    /// Begins with the first.
    void Init(std::vector<Handle<Ability>> value);
    /// Shows the next ability or the one before, round and round.
    void SwitchAbility(bool toUp);

    void ShowData() override;
    /// Every ability of the car.
    void Save() override;
    static std::string PrefsKey(const Ability& ability);

protected:
    std::optional<Data> Read() const override;
    void Write(const std::string& json) override;
    const char* HeaderWithoutTarget() const override { return "That car hasn't any abilities!"; }

private:
    Ability* Target() const;

    Handle<AbilityFromServer> abilityFromServer;

    std::vector<Handle<Ability>> abilities;
    int currentIndex = 0;
};

}  // namespace Vrumble
