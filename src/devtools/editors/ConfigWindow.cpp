/*
 * Runs three windows: the JSON editor, the library of stored files and a question that may stand
 * over both. Text goes from the car or a file into the input field, and from there to the car
 * through Apply or to a file through the library. What needs consent is passed as an action to
 * ShowConfirmation and runs in Confirm, where a refused file name or a disk error brings the
 * question back. Show stops the game's time, and both Hide and the destruction of an open window
 * start it again.
 */
#include "devtools/editors/ConfigWindow.h"

#include <utility>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/configs/CarConfig_prev.h"
#include "core/base/WhileAlive.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/DocumentsSaveLoader.h"
#include "devtools/editors/AbilityConfigEditor.h"
#include "devtools/editors/ConfigFromServer.h"
#include "devtools/editors/ConfigInfoItem.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/TextField.h"
#include "ride/handlers/InputCarHandler.h"

namespace Vrumble {

DEFINE_TYPE(ConfigWindow,
            BASES(Component) FIELDS(abilityConfig, configFromServer, window, saveWindow, confirmWindow, inputField,
                                    fileName, warningInfo, configInfoTemplate, itemsArea, spacing)
                CALLS(Show, Hide, Apply, Reset, ShowSaveWindow, ShowSavedConfigs, HideSaveWindow, CreateNewConfig,
                      Confirm, HideConfirmation))

Event<const CarConfig&>& ConfigWindow::OnApplyConfig() {
    // A static local, so all windows share one event and listeners need no window to subscribe.
    static FirstUse<Event<const CarConfig&>> applied;
    return applied;
}

void ConfigWindow::OnCreate() {
    if (configFromServer) configFromServer->Init(WhileAlive(*this, &ConfigWindow::LoadText));
    Own(InputCarHandler::OnPlayerAppeared().Subscribe([this](InputCarHandler& handler) { Init(handler); }));
    // Taken before UpdateView first stretches the area; each later height is counted from this
    // one, so it doesn't add up over refreshes.
    baseHeight = itemsArea->SizeDelta().y;
}

void ConfigWindow::OnDestroy() {
    // If the editor goes away while open, Hide no longer comes, and the game would stay frozen. A
    // window that is already gone counts as open.
    if (!window || window->IsEnabled()) Time::SetScale(1);
}

void ConfigWindow::Init(InputCarHandler& value) {
    car = &value;
    if (abilityConfig) abilityConfig->Init(value.GetAbilities());
}

// ---- The editor

void ConfigWindow::Show() {
    // Replaces whatever the field still held, so a text that was loaded or typed but not applied
    // is lost on reopening.
    DisplayCurrentConfig();
    window->SetEnabled(true);
    Time::SetScale(0);
}

void ConfigWindow::Hide() {
    HideConfirmation();
    HideSaveWindow();
    inputField->Deactivate();
    window->SetEnabled(false);
    Time::SetScale(1);
}

std::optional<CarConfig> ConfigWindow::CurrentConfig() const {
    return car ? car->GetConfig() : std::nullopt;
}

void ConfigWindow::DisplayCurrentConfig() {
    const std::optional<CarConfig> config = CurrentConfig();
    // Without a configuration the field is emptied, so it doesn't keep the text of an earlier car.
    inputField->SetText(config ? config->GetSavedData() : "");
}

std::optional<CarConfig> ConfigWindow::GetConfigFromJson(const std::string& json) {
    try {
        // Only DataError counts as a bad text; other exceptions pass through to the caller.
        return CarConfig::LoadJson(json);
    } catch (const DataError& error) {
        Console::Warning(Format("That is no configuration of a car: {0}", error.what()));
        return {};
    }
}

void ConfigWindow::Apply() {
    // Comes first, so time runs again whichever of the returns below is taken. The field keeps its
    // text while hidden and is read afterwards.
    Hide();
    const std::optional<CarConfig> current = CurrentConfig();
    const std::optional<CarConfig> edited = current ? GetConfigFromJson(inputField->GetText()) : std::nullopt;
    if (!edited) return;
    const std::string differences = current->GetDifferencesInfo(*edited);
    Console::Log(differences);
    // An edit that changes no value ends here: nothing is applied or stored, and no event is
    // raised.
    if (differences == CarConfig_prev::NoDifferences) return;
    car->ApplyConfig(*edited);
    // Stores the text as typed, not a fresh serialization, and only after the car has taken the
    // configuration.
    SaveConfig(car->Name(), inputField->GetText());
    OnApplyConfig().Raise(*edited);
}

void ConfigWindow::SaveConfig(std::string_view carName, const std::string& data) {
    CustomPrefs::SetString(SavedConfigPath(carName), data);
}

// A name without "(Clone)" is kept whole, as find then gives npos: "Stag" becomes
// "Stag.config.json".
std::string ConfigWindow::SavedConfigPath(std::string_view carName) {
    // What follows "(Clone)" is the car's group, which the registry of vehicles has added.
    return std::string(carName.substr(0, carName.find("(Clone)"))) + ".config.json";
}

void ConfigWindow::Reset() {
    const std::optional<CarConfig> current = CurrentConfig();
    if (!current) return;
    const std::optional<CarConfig> edited = GetConfigFromJson(inputField->GetText());
    if (edited && current->GetDifferencesInfo(*edited) == CarConfig_prev::NoDifferences) return;
    // Runs only after consent, so it looks up the car anew rather than relying on the one present
    // when the question was asked. Without a car or a built-in configuration it changes nothing.
    const auto reset = [this] {
        const auto* body = car ? car->Get<CarBehaviour>() : nullptr;
        const std::optional<CarConfig> builtIn = body ? GetDefaultConfig(*body) : std::nullopt;
        if (!builtIn) return;
        Console::Log(builtIn->GetSavedData());
        car->ApplyConfig(*builtIn);
        // The field must follow the car, or the next Apply would bring the old text back.
        DisplayCurrentConfig();
    };
    ShowConfirmation(reset, "Уверен, что хочешь сбросить конфиг до стандартных значений?");
}

// ---- The library

void ConfigWindow::ShowSaveWindow() {
    UpdateView();
    saveWindow->SetEnabled(true);
}

void ConfigWindow::HideSaveWindow() {
    saveWindow->SetEnabled(false);
}

// Brings the rows in line with the files on disk. It runs after each write or rename as well as on
// opening, so names, differences and button actions are renewed together.
void ConfigWindow::UpdateView() {
    const auto files = DocumentsSaveLoader::LoadAllConfigs();
    const float singleHeight = RectTransform::From(&configInfoTemplate->GetTransform())->SizeDelta().y + spacing;
    itemsArea->SetHeight(baseHeight + singleHeight * float(files.size()));
    while (items.size() < files.size()) {
        ConfigInfoItem& row = *Instantiate(*configInfoTemplate, itemsArea.Get());
        // The size doesn't count the new row yet, so the first one stands at 0. With rows 80 high
        // and a spacing of 20, the third stands at -200.
        RectTransform::From(&row.GetTransform())->SetAnchoredPosition({0, -singleHeight * float(items.size())});
        items.push_back(&row);
    }
    for (std::size_t i = 0; i < items.size(); ++i) items[i]->Owner().SetActive(i < files.size());
    auto row = items.begin();
    // The loop above has made at least as many rows as there are files, so the iterator can't run
    // past the end.
    for (const auto& [name, json] : files) ShowRow(**row++, name, json);
}

void ConfigWindow::ShowRow(ConfigInfoItem& row, const std::string& name, const std::string& json) {
    const std::optional<CarConfig> current = CurrentConfig(), stored = GetConfigFromJson(json);
    // A file that can't be parsed still gets a row, with a note in place of the differences.
    // Without a current configuration there is nothing to compare, and the info stays empty.
    const std::string info = !stored ? "loaded value is null" : current ? current->GetDifferencesInfo(*stored) : "";
    Console::Log(Format("{0}: {1}\n{2}", name, json, info));

    // The name is captured by value because the action outlives this call. The configuration is
    // read only on consent, and it is the car's, not the text in the editor.
    const auto overwrite = [this, name] {
        if (const std::optional<CarConfig> config = CurrentConfig()) WriteFile(name, config->GetSavedData());
    };
    const auto load = [this, json] { LoadText(json); };
    row.Init(
        name, info,
        [this, name, overwrite] {
            ShowConfirmation(overwrite, "Уверен, что хочешь перезаписать конфиг " + name + "?");
        },
        [this, name, load] { ShowConfirmation(load, "Уверен, что хочешь применить конфиг " + name + "?"); },
        [this, name] { RenameConfig(name); });
}

// Only fills the editor; the car changes when Apply is called.
void ConfigWindow::LoadText(const std::string& json) {
    inputField->SetText(json);
    HideSaveWindow();
}

void ConfigWindow::WriteFile(const std::string& name, const std::string& json) {
    DocumentsSaveLoader::SaveConfig(name, json);
    UpdateView();
}

void ConfigWindow::MoveFile(const std::string& oldName, const std::string& newName) {
    DocumentsSaveLoader::RenameConfig(oldName, newName);
    UpdateView();
}

void ConfigWindow::CreateNewConfig() {
    // The name is read when the question is confirmed, so the default is just a suggestion.
    ShowConfirmation([this] { SaveCurrentConfig(fileName->GetText()); }, "Называй, как хочешь", true,
                     Format("New Config {0}", DocumentsSaveLoader::CurrentConfigNumber()));
}

// Writes at once under a free name and asks again under a taken one. If "A" is taken and the user
// changes it to "B" in that question, the method starts over with "B", which is checked in turn.
void ConfigWindow::SaveCurrentConfig(const std::string& name) {
    if (DocumentsSaveLoader::ConfigExists(name)) {
        // The field is still there: a name that was changed in it is no consent to overwrite this file.
        const auto overwrite = [this, name] {
            if (fileName->GetText() != name) return SaveCurrentConfig(fileName->GetText());
            WriteFile(name, inputField->GetText());
        };
        ShowConfirmation(overwrite, "Конфиг с таким именем уже существует. Хочешь перезаписать?", true, name);
    } else {
        WriteFile(name, inputField->GetText());
    }
    // Reached in both cases: the library closes even while the overwrite question is still open.
    // If the check or the write throws, it stays open.
    HideSaveWindow();
}

void ConfigWindow::RenameConfig(const std::string& oldConfig) {
    const auto rename = [this, oldConfig] {
        const std::string name = fileName->GetText();
        // An unchanged name needs no move, and would otherwise be reported as taken by the file
        // itself.
        if (name == oldConfig) return;
        if (!DocumentsSaveLoader::ConfigExists(name)) return MoveFile(oldConfig, name);
        // This question hides the name field, so the name is captured now and can't change before
        // consent.
        ShowConfirmation([this, oldConfig, name] { MoveFile(oldConfig, name); },
                         "Конфиг с именем " + name + " уже существует. Хочешь перезаписать?");
    };
    ShowConfirmation(rename, "Выбери новое имя для конфига " + oldConfig + ":", true, oldConfig);
}

// ---- Questions

void ConfigWindow::ShowConfirmation(std::function<void()> action, const std::string& text, bool showInput,
                                    const std::string& defaultValue) {
    // There is one slot for the action: a new question replaces the one before it.
    onConfirm = std::move(action);
    question = text;
    warningInfo->SetText(text);
    fileName->Owner().SetActive(showInput);
    // An empty default leaves the field alone, which lets a repeated question keep the name that
    // was typed.
    if (!defaultValue.empty()) fileName->SetText(defaultValue);
    confirmWindow->SetEnabled(true);
}

void ConfigWindow::HideConfirmation() {
    onConfirm = nullptr;
    fileName->Deactivate();
    confirmWindow->SetEnabled(false);
}

void ConfigWindow::Confirm() {
    // A copy, because HideConfirmation clears the member and the action may store a new one while
    // it runs.
    const std::function<void()> action = onConfirm;
    if (!action) return;
    // Must precede the action: closing afterwards would also close a follow-up question that the
    // action has opened.
    HideConfirmation();
    const auto askAgain = [&](const std::string& problem) {
        // Asks with the plain question and then changes only the label, so the member stays free
        // of the problem and repeated failures don't pile up messages.
        ShowConfirmation(action, question, fileName->Owner().IsActiveSelf());
        warningInfo->SetText(problem + "\n" + question);
    };
    try {
        action();
    } catch (const ArgumentError&) {
        askAgain("Такое имя не подходит для файла.");
    } catch (const IoError& error) {
        askAgain(error.what());
    }
}

}  // namespace Vrumble
