#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// The texts of the first game in the stored language, from one XML document for each. The first one created stays.
class LanguageManager final : public Component {
    DECLARE_TYPE(LanguageManager)

public:
    static LanguageManager* Instance();
    static bool IsLoaded();
    /// The text of the first entry with exactly that key; the key itself when there is none.
    static std::string ReturnString(const std::string& id);
    /// Loads the stored language, and writes every `StringRead` anew.
    static void Reload();
    /// Makes a document the table: `<data entries="1"><string id="KEY" text="Text"/></data>`. Raises DataError when it
    /// isn't XML.
    static void ReadDocument(std::string_view xml);

    /// Reads the document of the stored language; the first one for a number that has none.
    void Load();

protected:
    void OnCreate() override;
    void OnStart() override { Load(); }

private:
    std::vector<Handle<TextAsset>> languages;
};

}  // namespace Vrumble::Legacy
