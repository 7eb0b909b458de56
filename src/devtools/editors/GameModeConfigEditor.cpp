/*
 * Ties the JSON editor to the current game mode and follows each change of mode. The base class
 * calls Read before Write, so Write can rely on a target.
 */
#include "devtools/editors/GameModeConfigEditor.h"

#include "core/storage/CustomPrefs.h"
#include "engine/base/Format.h"
#include "ride/GameMode.h"

namespace Vrumble {

DEFINE_TYPE(GameModeConfigEditor, BASES(DataEditor))

void GameModeConfigEditor::OnCreate() {
    // The event only tells of later changes, so the mode that already runs is fetched here.
    Init(GameMode::Current());
    Own(GameMode::OnGameModeChanged().Subscribe([this](GameMode& mode) { Init(&mode); }));
}

void GameModeConfigEditor::Init(GameMode* mode) {
    target = mode;
    ShowData();
}

std::optional<DataEditor::Data> GameModeConfigEditor::Read() const {
    if (!target) return {};
    return Data{std::string(target->GetType().name), target->GetJsonData()};
}

void GameModeConfigEditor::Write(const std::string& json) {
    target->SetData(json);
}

std::string GameModeConfigEditor::PrefsKey(const GameMode& mode) {
    // The type's name keeps the modes apart: a type named Race gives "Race_gamemode.config.json".
    return Format("{0}_{1}", mode.GetType().name, kBasekey);
}

void GameModeConfigEditor::Save() {
    // Stores what the mode itself reports after the edit, not the typed text.
    if (target) CustomPrefs::SetString(PrefsKey(*target), target->GetJsonData());
}

}  // namespace Vrumble
