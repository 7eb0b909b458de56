/*
 * Defines the built-in kinds of score and finds, configures and describes kinds. The built-in
 * references are set up during static initialization; the designers' kinds are read from the
 * settings when the catalogue is first needed. `All` joins both, and the lookups by full name and
 * by prefix are built from it on demand. Building the one by name can also change how kinds
 * compare, through `namesDecide`. Amounts are kept in `Score`, except where a kind brings its own
 * getter.
 */
#include "scoring/types/ScoreType.h"

#include <algorithm>

#include "app/analytics/Events.h"
#include "app/ride/RideState.h"
#include "core/localization/Localizer.h"
#include "core/names/Literals.h"
#include "core/settings/ResourceLoader.h"
#include "core/storage/LegacySupport.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "engine/time/Time.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreTypeSettings.h"

namespace Vrumble::ScoreSystem {
namespace {

using Options = ScoreType::Options;
using namespace Literals::SCORE;

ScoreType& BuiltIn(std::int32_t id, const char* name, const char* prefix, Options options) {
    return Enumeration::Declare<ScoreType>(id, name, prefix).Configure(options);
}

constexpr Options CountedInTotal = Options::DontWriteToCurrentGame;
constexpr Options HiddenCountedInTotal = Options::Hidden | Options::DontWriteToCurrentGame;

}  // namespace

ScoreType& ScoreType::VrumblePoints = BuiltIn(2147483647, "vrumble_points", CATEGORY::earn, Options::HiddenQuest);
ScoreType& ScoreType::Die = BuiltIn(-1, "Die", "", Options::Hidden_AAT | CountedInTotal);
ScoreType& ScoreType::Purchase = BuiltIn(0, "Purchase", "", CountedInTotal);
ScoreType& ScoreType::OpenBox = BuiltIn(0, "box", "", CountedInTotal);
// A day begins in the menu, so it has to count outside a ride.
ScoreType& ScoreType::PlayedDay =
    BuiltIn(1, "PlayedDay", "", HiddenCountedInTotal | Options::AchievesAnyTime).CustomAnalytics([](std::int64_t) {
        // The amount passed in is ignored: the event carries the total number of days.
        EVENT::SESSION::CUSTOM("DAY").Value(Score::GetTotal(PlayedDay)).Log();
    });
ScoreType& ScoreType::WatchAds = BuiltIn(2, "WatchAds", "", Options::Hidden_AAT | CountedInTotal);
ScoreType& ScoreType::PlayGames = BuiltIn(3, "game", CATEGORY::play, Options::Hidden_AAT | CountedInTotal);
// Reads the ride's clock instead of the score sheet. The cast drops a fraction, so 12.9 seconds
// count as 12.
ScoreType& ScoreType::Survive = BuiltIn(13, "Survive", "", Options::HiddenRecordableQuest).CustomCurrentGetter([] {
    return std::int64_t(RideState::Current().clock);
});
ScoreType& ScoreType::VrumbleCars = BuiltIn(4, "VrumbleCars", "", Options::Hidden_AAT);
ScoreType& ScoreType::DestroyCopCars = BuiltIn(5, "cop_car", CATEGORY::kill, Options::Questable);
ScoreType& ScoreType::DestroyCopTanks = BuiltIn(15, "cop_tank", CATEGORY::kill, Options::Questable);
ScoreType& ScoreType::DestroyZombie = BuiltIn(25, "zombie", CATEGORY::kill, Options::Questable);
ScoreType& ScoreType::DestroyZombieBoss = BuiltIn(26, "zombie_boss", CATEGORY::kill, Options::Questable);

// The full name is built from the accessors because the parameters have already been moved into
// the base.
ScoreType::ScoreType(std::int32_t id, std::string name, std::string prefix, std::int32_t order)
    : HierarchedEnumeration(id, std::move(name), std::move(prefix), order),
      fullName(CombineFullName(Prefix(), Name())) {}

NotImplementedError ScoreType::CreateObsoleteError(const std::string& memberName) {
    return NotImplementedError("member is obsolete: " + memberName);
}

// ---- Catalogue

namespace {

// Lists that are filled at their first use. An empty one means that it isn't built yet.
struct Catalogue {
    std::vector<ScoreType*> all;
    OrderedMap<std::string, ScoreType*> named;
    OrderedMap<std::string, std::vector<ScoreType*>> categorized;

    static Catalogue& Current() {
        static FirstUse<Catalogue> catalogue;
        return catalogue;
    }
};

}  // namespace

const std::vector<ScoreType*>& ScoreType::All() {
    auto& all = Catalogue::Current().all;
    if (all.empty()) {
        all = GetAll<ScoreType>();
        for (ScoreType* type : ScoreTypeSettings::Current().GetAll()) all.push_back(type);
    }
    return all;
}

const OrderedMap<std::string, ScoreType*>& ScoreType::NamedAllDict() {
    auto& named = Catalogue::Current().named;
    if (named.empty()) {
        for (ScoreType* type : All()) named.insert_or_assign(type->FullName(), type);
        // Fewer names than kinds means that some share one: 14 kinds under 13 names set the flag.
        // It is never cleared, not even by a reset, and until this lookup is built kinds are equal
        // by identity alone.
        namesDecide |= named.size() < All().size();
    }
    return named;
}

const OrderedMap<std::string, std::vector<ScoreType*>>& ScoreType::CategorizedAll() {
    auto& categorized = Catalogue::Current().categorized;
    // Kinds without a prefix share a list of their own.
    if (categorized.empty())
        for (ScoreType* type : All()) categorized[type->Prefix()].push_back(type);
    return categorized;
}

void ScoreType::ResetCatalogue() {
    // Emptying is enough to have them rebuilt. References handed out earlier point to these same
    // containers, so don't reset while looping over one.
    Catalogue::Current().all.clear();
    Catalogue::Current().named.clear();
}

ScoreType* ScoreType::FromName(const std::string& fullName) {
    const auto& named = NamedAllDict();
    const auto found = named.find(fullName);
    return found == named.end() ? nullptr : found->second;
}

ScoreType* ScoreType::FromNameSupportsLegacy(const std::string& name) {
    if (name.empty()) return nullptr;
    for (const auto& [oldName, newName] : LegacySupport::Score::RenamedKeys) {
        if (name != oldName) continue;
        Console::Log("CONVERTED LEGACY SCORE TYPE NAME '" + name + "' TO '" + newName + "'");
        // Only the new name is looked up. If no kind has it, the result is null, without another
        // try under the old one.
        return FromName(newName);
    }
    return FromName(name);
}

bool ScoreType::HasNameOf(const ScoreType& other) const {
    // Ignores case, so two kinds whose names differ only in that are equal once names decide.
    return EqualsIgnoringCase(fullName, other.fullName);
}

// ---- Availability

bool ScoreType::IsAvailableToAchieve() const {
    // In the unit of `Time::Now`: after a game over at 100.0 a crash still counts at 100.1, but
    // not at 100.3.
    constexpr double SecondsAfterGameOver = 0.2;
    return IsAnytimeAchievable() || RideState::Current().isPlaying ||
           Time::Now() - RideState::Current().gameOverTime < SecondsAfterGameOver;
}

bool ScoreType::IsAvailableAtLocation(std::string_view locationName) const {
    // A kind without any location names is available at none. The name has to match exactly.
    return std::ranges::find(LocationNames, locationName) != LocationNames.end();
}

// ---- Set-up

ScoreType& ScoreType::Configure(Options value) {
    // Replaces all options, including the `Hidden_AAT` that a new kind starts with. Use
    // `AddOptions` to keep what is set: 3 with `Questable` (4) becomes 7, `HiddenQuest_AAT`.
    options = value;
    return *this;
}
ScoreType& ScoreType::AddOptions(Options flags) {
    return Configure(options | flags);
}
ScoreType& ScoreType::SetLocationNames(const std::vector<LocationName>& records) {
    std::vector<std::string> names;
    for (const LocationName& record : records) names.push_back(record.name);
    return SetLocationNames(std::move(names));
}
ScoreType& ScoreType::SetLocationNames(std::vector<std::string> names) {
    // An empty list keeps the earlier names, so this can't be used to clear them.
    if (!names.empty()) LocationNames = std::move(names);
    return *this;
}
ScoreType& ScoreType::DoOnIncrease(std::function<void(std::int64_t)> action) {
    IncreaseAction = std::move(action);
    return *this;
}
ScoreType& ScoreType::CustomCurrentGetter(std::function<std::int64_t()> getter) {
    currentGetter = std::move(getter);
    return *this;
}
ScoreType& ScoreType::CustomAnalytics(std::function<void(std::int64_t)> action) {
    CustomAnalyticsAction = std::move(action);
    return *this;
}

std::int64_t ScoreType::GetCurrent() const {
    return currentGetter ? currentGetter() : Score::GetCurrent(*this);
}

// ---- Texts and icon

std::string ScoreType::Description() const {
    // The key is the same for every kind; the full name picks the text.
    return Localizer::GetLocalized(TextKey(), fullName);
}

std::string ScoreType::ShortDescription() const {
    // Takes the space before the placeholder along: "Wreck %% cars" becomes "Wreck cars". A
    // placeholder at the very start has no such space and stays.
    return Replace(Description(), " %%", "");
}

std::string ScoreType::DoneDescription() const {
    std::string done;
    // Not every kind needs a text of its own for this; the plain description stands in.
    return Localizer::TryGetLocalized(Literals::DotCombine(TextKey(), Literals::POSTFIX::DONE, fullName), done)
               ? done
               : Description();
}

Sprite* ScoreType::GetIcon() const {
    const std::string folder = std::string(Literals::PATH::ICONS) + "ScoreType/";
    // The prefix is a subfolder, as in "ScoreType/kill/cop_car". Without one the icon lies
    // directly in "ScoreType/", and the default is taken when nothing is found.
    Sprite* icon = ResourceLoader::LoadSprite(folder + (IsBlank(Prefix()) ? "" : Prefix() + "/") + Name());
    return icon ? icon : ResourceLoader::LoadSprite(folder + "Default");
}

}  // namespace Vrumble::ScoreSystem
