#pragma once

#include <cstdint>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// What the first game remembers, in two files of its own. The first one created loads both and stays; whoever changes
/// a value saves its file.
class SaveLoad final : public Component {
    DECLARE_TYPE(SaveLoad)

public:
    struct Profile {
        bool first = true;  ///< the language isn't chosen yet
        bool rateUs = false;
        bool sound = true;
        std::int32_t selectedZone = 0;
        std::int32_t language = 0;
        std::int32_t highscore = 0;
    };
    struct Progress {
        std::int32_t missionIndex = 0;
        std::int32_t carIndex = 0;
        std::int32_t levels = 0;  ///< games played
        /// Which are opened.
        std::vector<bool> cars{true, false, false, false, false, false, false, false, false, false, false, false};
        std::vector<std::int32_t> openedCars;  ///< opened, and not yet looked at
    };

    static constexpr std::int32_t profileVersion = 1;
    static constexpr std::int32_t progressVersion = 1;
    // The paths are in the data folder.
    static constexpr const char* profilePath = "save/profile.dat";
    static constexpr const char* progressPath = "save/progress.dat";

    static SaveLoad* Instance();
    static Profile& GetProfile();
    static Progress& GetProgress();

    // False, and the values stay, for a missing file, for one of another version, which is deleted, and for a damaged
    // one, which is set aside.
    static bool LoadProfile();
    static bool LoadProgress();
    // A disk that refuses is reported, and the game goes on.
    static void SaveProfile();
    static void SaveProgress();

    /// Sound and zone; language and high score stay.
    static void ResetProfile();
    /// Cars and missions; the games played stay.
    static void ResetProgress();

protected:
    void OnCreate() override;
};

}  // namespace Vrumble::Legacy
