/*
 * Holds the player's quest slots and completed amounts as one shared object, and moves them to and
 * from JSON. Current() fills that object through Load() on first use, and Load() runs Actualize(),
 * so even the first access writes the file.
 */
#include "scoring/quests/QuestUserData.h"

#include "core/storage/SaveLoader.h"
#include "core/storage/SerializeExtensions.h"
#include "engine/base/FirstUse.h"
#include "scoring/quests/QuestSettings.h"

namespace Vrumble::ScoreSystem {

QuestUserData& QuestUserData::Current() {
    static FirstUse<QuestUserData> current;
    return current.Get([](QuestUserData& data) { data = Load(); });
}

QuestUserData QuestUserData::Load() {
    auto data = SaveLoader::LoadFromJson<QuestUserData>(kFileName);
    data.Actualize();
    return data;
}

void QuestUserData::Save(const QuestUserData& data) {
    SaveLoader::SaveJson(data, kFileName);
}

void QuestUserData::ResetData() {
    QuestUserData& current = Current();
    // Assigning in place keeps references from Current() usable, but pointers to quests in the old
    // slots are no longer valid.
    current = QuestUserData();
    current.Actualize();
}

QuestUserData::QuestUserData() : QuestUserData(QuestSettings::Current()) {}

QuestUserData::QuestUserData(const QuestSettings& settings) : settings(&settings) {
    for (Quest& quest : settings.GetStartQuests()) ActiveQuests.emplace_back(std::move(quest));
}

void QuestUserData::Actualize() {
    // The maximum applies only when there are no slots at all: two start quests give two slots,
    // even if the maximum is 3.
    if (ActiveQuests.empty()) ActiveQuests.resize(settings->MaxActiveQuests());
    // A finished quest leaves an empty slot behind, so the indexes of the others don't shift.
    for (auto& quest : ActiveQuests)
        if (quest && !Quest::Valid(&*quest)) quest.reset();
    Save(*this);
}

int QuestUserData::IndexOf(const ScoreType* type) const {
    for (std::size_t i = 0; type && i < ActiveQuests.size(); ++i)
        if (ActiveQuests[i] && ActiveQuests[i]->TypeIs(*type)) return int(i);
    return -1;
}

std::string QuestUserData::GetSavedData() const {
    return GetJsonData(*this);
}
QuestUserData QuestUserData::Deserialize(const std::string& json) {
    return GetFromJson<QuestUserData>(json);
}

}  // namespace Vrumble::ScoreSystem
