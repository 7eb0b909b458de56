#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "carlogic/configs/CarConfig.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Canvas;
class RectTransform;
class Text;
class TextField;
}  // namespace Engine

namespace Vrumble {

class AbilityConfigEditor;
class CarBehaviour;
class ConfigFromServer;
class ConfigInfoItem;
class InputCarHandler;

/// Edits the configuration of the player's older car as JSON, while time stands still, and keeps a library of them in
/// the data folder.
class ConfigWindow final : public Component {
    DECLARE_TYPE(ConfigWindow)
public:
    /// Raised when a car has taken an edited configuration.
    static Event<const CarConfig&>& OnApplyConfig();

    void Init(InputCarHandler& value);

    // ---- The editor

    void Show();
    /// Hides the editor together with the library and the question.
    void Hide();
    void DisplayCurrentConfig();
    /// Hides the editor in any case. Of a text that isn't a configuration the console says where it is wrong.
    void Apply();
    /// Asks, then goes back to the built-in configuration.
    void Reset();

    // ---- The library

    void ShowSaveWindow();
    void ShowSavedConfigs() { ShowSaveWindow(); }
    void HideSaveWindow();
    void UpdateView();
    /// Asks for a name, then saves what is in the editor.
    void CreateNewConfig();
    /// Asks before it overwrites a file. Raises ArgumentError for what can't be a file's name.
    void SaveCurrentConfig(const std::string& name);
    /// Asks for the new name.
    void RenameConfig(const std::string& oldConfig);

    // ---- Questions

    void ShowConfirmation(std::function<void()> action, const std::string& text, bool showInput = false,
                          const std::string& defaultValue = "");
    /// Closes the question and runs its action, which may ask the next. When the action refuses a name or can't reach
    /// the disk, the question comes back and says so.
    void Confirm();
    void HideConfirmation();

    /// Nothing, and a warning, for a text that is no configuration.
    static std::optional<CarConfig> GetConfigFromJson(const std::string& json);
    /// The built-in one; nothing for a model without.
    static std::optional<CarConfig> GetDefaultConfig(const CarBehaviour& body) {
        return CarConfig::GetFromResources(body);
    }
    /// Keeps the text in the registry. Nothing reads it back.
    static void SaveConfig(std::string_view carName, const std::string& data);
    /// The key of the registry that keeps what was applied: "Stag(Clone)" gives "Stag.config.json".
    static std::string SavedConfigPath(std::string_view carName);

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    /// The car's configuration. Nothing without a car, or with one that takes none.
    std::optional<CarConfig> CurrentConfig() const;
    void ShowRow(ConfigInfoItem& row, const std::string& name, const std::string& json);
    void WriteFile(const std::string& name, const std::string& json);
    void MoveFile(const std::string& oldName, const std::string& newName);
    void LoadText(const std::string& json);

    Handle<AbilityConfigEditor> abilityConfig;
    Handle<ConfigFromServer> configFromServer;
    Handle<Canvas> window;
    Handle<Canvas> saveWindow;
    Handle<Canvas> confirmWindow;
    Handle<TextField> inputField;
    Handle<TextField> fileName;
    Handle<Text> warningInfo;
    Handle<ConfigInfoItem> configInfoTemplate;
    Handle<RectTransform> itemsArea;
    float spacing = 20;  ///< units between two rows

    Handle<InputCarHandler> car;
    std::vector<Handle<ConfigInfoItem>> items;
    float baseHeight = 0;  ///< of the library without rows
    std::function<void()> onConfirm;
    std::string question;
};

}  // namespace Vrumble
