/*
 * Turns an XML document into one shared table of texts by key, and looks texts up in it. Load
 * picks the document by the number in the stored profile, ReadDocument parses it and replaces the
 * table as a whole, and ReturnString searches it. The table belongs to no manager, so a lookup
 * works without one.
 */
#include "legacy/language/LanguageManager.h"

#include <optional>
#include <pugixml.hpp>
#include <unordered_map>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "legacy/KeptObject.h"
#include "legacy/language/StringRead.h"
#include "legacy/save/SaveLoad.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(LanguageManager, BASES(Component) FIELDS(languages))

namespace {

using LanguageTable = std::unordered_map<std::string, std::string>;

constinit Handle<LanguageManager> keptLanguageManager;

std::optional<LanguageTable>& LoadedLanguage() {
    static FirstUse<std::optional<LanguageTable>> table;
    return table;
}

// Meets the nodes in document order. Until a data node comes, entries is 0, so no string gets
// through to the empty optional. With entries="1" and two strings, the first passes as 0 < 1 and
// the second fails as 1 < 1.
struct LanguageReader final : pugi::xml_tree_walker {
    bool for_each(pugi::xml_node& node) override {
        const std::string_view name = node.name();
        if (name == "data") {
            table.emplace();
            entries = node.attribute("entries").as_int();
        } else if (name == "string" && met++ < entries) {
            // emplace leaves an existing key alone, so the first of two equal ids wins.
            table->emplace(node.attribute("id").value(), node.attribute("text").value());
        }
        return true;
    }

    std::optional<LanguageTable> table;
    int entries = 0;  ///< that the document announces; further ones don't count
    int met = 0;
};

}  // namespace

LanguageManager* LanguageManager::Instance() {
    return keptLanguageManager;
}

void LanguageManager::OnCreate() {
    KeepSingle(*this, keptLanguageManager);
}

bool LanguageManager::IsLoaded() {
    return LoadedLanguage().has_value();
}

std::string LanguageManager::ReturnString(const std::string& id) {
    if (!IsLoaded()) return id;
    const auto found = LoadedLanguage()->find(id);
    return found == LoadedLanguage()->end() ? id : found->second;
}

void LanguageManager::Load() {
    if (languages.empty()) return;
    // A negative number becomes a huge one here, and so falls back to document 0 as well.
    const auto stored = std::size_t(SaveLoad::GetProfile().language);
    ReadDocument(languages[stored < languages.size() ? stored : 0]->text);
}

void LanguageManager::ReadDocument(std::string_view xml) {
    pugi::xml_document document;
    if (const auto result = document.load_buffer(xml.data(), xml.size()); !result)
        throw DataError(std::string("a language document can't be read: ") + result.description());
    LanguageReader reader;
    document.traverse(reader);
    // A document without a data node leaves the previous table in place.
    if (reader.table) LoadedLanguage() = std::move(reader.table);
}

void LanguageManager::Reload() {
    // The table has to be new before the labels read from it.
    if (LanguageManager* manager = Instance()) manager->Load();
    for (StringRead* label : Scenes::FindAll<StringRead>(true)) label->Reload();
}

}  // namespace Vrumble::Legacy
