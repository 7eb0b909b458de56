/*
 * Gives access to one shared settings asset, which is loaded from the configs folder. If loading
 * fails, an asset with the default values from the class takes its place.
 */
#include "scoring/quests/QuestServiceSettings.h"

#include "core/names/Literals.h"
#include "core/values/StringExtensions.h"
#include "engine/assets/Assets.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(QuestServiceSettings, BASES(Asset) FIELDS(baseDifficulty, maxDifficulty, priceStep, questWeights))

QuestServiceSettings& QuestServiceSettings::Instance() {
    static FirstUse<Handle<QuestServiceSettings>> instance;
    if (*instance) return **instance;
    const std::string name = "QuestServiceSettings";
    *instance = Assets::Load<QuestServiceSettings>(Literals::PATH::CONFIGS + name);
    // The substitute goes into the same handle, so neither the load nor the message is repeated
    // while it exists.
    if (!*instance) {
        Console::Log(Colored("quest settings is not presented at path", 1, 0, 0));
        *instance = Assets::Create<QuestServiceSettings>(name);
    }
    return **instance;
}

}  // namespace Vrumble::ScoreSystem
