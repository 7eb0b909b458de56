/*
 * Walks through a list of abilities and shows, changes and stores their data. Init and
 * SwitchAbility choose the index and then call ShowData, which refreshes the base editor and gives
 * the same target to the offers from the server; a chosen offer comes back through PutIntoField.
 */
#include "devtools/editors/AbilityConfigEditor.h"

#include <utility>

#include "carlogic/abilities/Ability.h"
#include "core/base/WhileAlive.h"
#include "core/storage/CustomPrefs.h"
#include "devtools/editors/AbilityFromServer.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(AbilityConfigEditor, BASES(DataEditor) FIELDS(abilityFromServer) CALLS(SwitchAbility))

void AbilityConfigEditor::Init(std::vector<Handle<Ability>> value) {
    abilities = std::move(value);
    currentIndex = 0;
    ShowData();
}

Ability* AbilityConfigEditor::Target() const {
    return abilities.empty() ? nullptr : abilities[currentIndex].Get();
}

void AbilityConfigEditor::SwitchAbility(bool toUp) {
    // Going back adds count - 1, which keeps the sum from turning negative: of 3 abilities, 0
    // leads to (0 + 2) % 3 = 2. An empty list never reaches the division.
    if (const int count = int(abilities.size())) currentIndex = (currentIndex + (toUp ? 1 : count - 1)) % count;
    ShowData();
}

void AbilityConfigEditor::ShowData() {
    DataEditor::ShowData();
    if (abilityFromServer) abilityFromServer->Init(Target(), WhileAlive(*this, &AbilityConfigEditor::PutIntoField));
}

std::optional<DataEditor::Data> AbilityConfigEditor::Read() const {
    if (!Target()) return {};
    return Data{Target()->TypeName(), Target()->GetJsonData()};
}

void AbilityConfigEditor::Write(const std::string& json) {
    Target()->SetData(json);
}

std::string AbilityConfigEditor::PrefsKey(const Ability& ability) {
    return ability.TypeName() + "_" + kAbility;
}

void AbilityConfigEditor::Save() {
    for (const Ability* ability : abilities)
        if (ability) CustomPrefs::SetString(PrefsKey(*ability), ability->GetJsonData());
}

}  // namespace Vrumble
