/*
 * Turns a field's annotation into the list of names that the field may hold. The constructor joins
 * the annotation's type and method to a key, finds the function for it in a fixed table, calls it
 * and keeps the names with the wanted prefix. The helpers before the table gather names from
 * dictionaries, loaded assets or the list of resource files. ScoreTypePopup needs no annotation
 * and filters the score types itself.
 */
#include "devtools/names/NamedPopup.h"

#include <set>
#include <string_view>

#include "app/abtests/ABTestNames.h"
#include "combat/powerups/Powerup.h"
#include "core/localization/Localizer.h"
#include "core/names/Literals.h"
#include "core/names/NameAnnotation.h"
#include "core/settings/ResourceLoader.h"
#include "core/sound/SoundLoader.h"
#include "economy/kinds/RewardType.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/OfferSettings.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ride/GameMode.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"
#include "world/interaction/validators/DefaultValidators.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

namespace {

using NameSource = std::vector<std::string> (*)();

std::vector<std::string> AllScoreTypeNames() {
    std::vector<std::string> names;
    for (const auto& [name, type] : ScoreSystem::ScoreType::NamedAllDict()) names.push_back(name);
    return names;
}

std::vector<std::string> AllTextKeys() {
    std::vector<std::string> keys;
    for (const auto& [key, unit] : Localizer::TranslationMap()) keys.push_back(key);
    return keys;
}

std::vector<std::string> AllGamemodeAssets() {
    std::vector<std::string> names;
    for (const GameMode* mode : Assets::LoadAll<GameMode>("Game Modes")) names.push_back(mode->Name());
    return names;
}

/// The tags that things in the resources carry, and the one that the road gives to cars without any.
std::vector<std::string> AllTags() {
    // A set, because many objects share a tag; the result is sorted and has each tag once.
    std::set<std::string> tags{Literals::TAG::Car};
    for (const std::string& file : Assets::Files()) {
        if (!file.starts_with(ResourceLoader::TemplatesFolderName)) continue;
        try {
            const auto* made = dynamic_cast<const SceneObject*>(Assets::LoadFile(file));
            // The cast gives null for an asset that isn't a scene object, and such a file has no
            // tags to add.
            if (!made) continue;
            for (const Transform* each : made->GetAllInChildren<Transform>(true)) tags.insert(each->Owner().Tag());
        } catch (const DataError&) {
            // A file that can't be read is passed over, and the tags from the others still count.
            continue;
        }
    }
    return {tags.begin(), tags.end()};
}

std::vector<std::string> AllResourceFolders() {
    std::set<std::string> folders;
    // Each slash ends one folder, so "Cars/Red/body.json" gives "Cars" and "Cars/Red". A file in
    // the root has no slash and adds nothing. The set removes the folders that many files share.
    for (const std::string& file : Assets::Files())
        for (std::size_t end = file.find('/'); end != file.npos; end = file.find('/', end + 1))
            folders.insert(file.substr(0, end));
    return {folders.begin(), folders.end()};
}

/// Null when there is none.
NameSource FindNameSource(std::string_view operation) {
    // The keys are compared letter by letter with the annotation's type and method, joined by a
    // dot, so a new source needs an entry here before an annotation can use it. Some keys lead to
    // a helper above, as "GameMode.Assets" does. Each source has to be a plain function without
    // arguments; the lambda gives that form to a method that is called on the current
    // LocationsSettings.
    static constexpr std::pair<std::string_view, NameSource> Sources[] = {
        {"ABTestNames.GetAllNames", &ABTestNames::GetAllNames},
        {"DefaultValidators.GetValidatorNames", &DefaultValidators::GetValidatorNames},
        {"GameMode.Assets", &AllGamemodeAssets},
        {"GameMode.GetModeNames", &GameMode::GetModeNames},
        {"Localizer.TranslationMap", &AllTextKeys},
        {"LocationsSettings.GetNames_WithEmpty", [] { return LocationsSettings::Current().GetNames_WithEmpty(); }},
        {"OfferSettings.GetOfferNames", &OfferSettings::GetOfferNames},
        {"Powerup.GetTypeNames", &Powerup::GetTypeNames},
        {"RaritySettings.GetRarityNames", &RaritySettings::GetRarityNames},
        {"ResourceLoader.GetAllResourceFolders", &AllResourceFolders},
        {"RewardType.GetAllCarNames", &RewardType::GetAllCarNames},
        {"RewardType.GetAllUniquesNames", &RewardType::GetAllUniquesNames},
        {"SceneObject.Tag", &AllTags},
        {"ScoreType.NamedAllDict", &AllScoreTypeNames},
        {"SoundLoader.GetAllClipNames", &SoundLoader::GetAllClipNames},
        {"WealthType.GetAllBoxNames", &WealthType::GetAllBoxNames},
        {"WealthType.GetAllMoneyNames", &WealthType::GetAllMoneyNames},
        {"WealthType.GetAllNames", &WealthType::GetAllNames},
    };
    for (const auto& [name, source] : Sources)
        if (name == operation) return source;
    return nullptr;
}

}  // namespace

NamedPopup::NamedPopup(const NameAnnotation& annotation) : AllowEmptyValue(annotation.allowEmpty) {
    const NameSource source = FindNameSource(Format("{0}.{1}", annotation.type, annotation.methodName));
    if (!source) {
        Console::Error(Format("NO SUCH METHOD {0} FOR {1}", annotation.methodName, annotation.type));
        // Names stays empty, and NameCheck compares nothing with an empty list, so the console
        // message is the only sign of a mistyped source.
        return;
    }
    // With folderSince "Cars/" the name "Cars/Red" is kept and "Maps/Red" is not. If stripSince is
    // set, "Cars/Red" becomes "Red", otherwise it stays whole. An empty folderSince lets all names
    // through unchanged.
    for (const std::string& name : source())
        if (name.starts_with(annotation.folderSince))
            Names.push_back(name.substr(annotation.stripSince ? annotation.folderSince.size() : 0));
}

NamedPopup NamedPopup::ScoreTypePopup(ScoreSystem::ScoreType::Options filter) {
    std::vector<std::string> names;
    for (const auto& [name, type] : ScoreSystem::ScoreType::NamedAllDict())
        if (type->IsSatisfy(filter)) names.push_back(name);
    // This constructor takes the list as it is, and AllowEmptyValue stays false.
    return NamedPopup(std::move(names));
}

}  // namespace Vrumble
