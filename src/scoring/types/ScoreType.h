#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "core/values/HierarchedEnumeration.h"
#include "engine/base/Error.h"
#include "engine/base/OrderedMap.h"
#include "scoring/types/LocationName.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble::ScoreSystem {

/// Something that is counted: points, crashes, days, wrecked props of one kind. The full name, "kill.cop_car", stands
/// for it in files, quests and designer data.
///
/// The kinds below are built in. Designers add others in the `ScoreTypeSettings`.
class ScoreType final : public HierarchedEnumeration, public IShowable {
public:
    /// Flags, and names for their combinations.
    enum class Options : std::int32_t {
        Inner = 0,
        Hidden = 1,                   ///< not shown to the player
        AchievesAnyTime = 2,          ///< counts outside a ride, too
        Questable = 4,                ///< quests may ask for it
        Recordable = 8,               ///< the best ride is kept
        DontWriteToCurrentGame = 16,  ///< counts in total only
        Hidden_AAT = 3,
        HiddenQuest = 5,
        Questable_AAT = 6,
        HiddenQuest_AAT = 7,
        HiddenRecordable = 9,
        Recordable_AAT = 10,
        HiddenRecordable_AAT = 11,
        RecordableQuest = 12,
        HiddenRecordableQuest = 13,
        RecordableQuest_AAT = 14,
        HiddenRecordableQuest_AAT = 15,
    };

    static ScoreType& VrumblePoints;  ///< what rides are about
    static ScoreType& Die;            ///< crashes of the player's car
    static ScoreType& Purchase;
    static ScoreType& OpenBox;
    static ScoreType& PlayedDay;  ///< days on which the game was started
    static ScoreType& WatchAds;
    static ScoreType& PlayGames;  ///< rides
    static ScoreType& Survive;    ///< seconds on the road
    static ScoreType& VrumbleCars;
    static ScoreType& DestroyCopCars;
    static ScoreType& DestroyCopTanks;
    static ScoreType& DestroyZombie;
    static ScoreType& DestroyZombieBoss;

    // What earlier versions counted. Both raise NotImplementedError.

    static ScoreType& LaunderCash() { throw CreateObsoleteError("LaunderCash"); }
    static ScoreType& VisitCheckpoints() { throw CreateObsoleteError("VisitCheckpoints"); }
    static NotImplementedError CreateObsoleteError(const std::string& memberName);

    ScoreType(std::int32_t id, std::string name, std::string prefix = "", std::int32_t order = 0);

    const std::string& FullName() const { return fullName; }
    const std::string& ToString() const { return fullName; }

    // The catalogue of all kinds. A kind that was made lives as long as the process.

    /// The built-in ones, then the designers' in their order.
    static const std::vector<ScoreType*>& All();
    /// Kinds by full name. Of several with one name the last wins, and from then on kinds are equal when their names
    /// are.
    static const OrderedMap<std::string, ScoreType*>& NamedAllDict();
    /// All score types by their prefixes.
    static const OrderedMap<std::string, std::vector<ScoreType*>>& CategorizedAll();
    /// The next use reads the designers' kinds again. `CategorizedAll` stays.
    static void ResetCatalogue();

    /// Null when there is none of that full name.
    static ScoreType* FromName(const std::string& fullName);
    /// Also knows the names that earlier versions stored.
    static ScoreType* FromNameSupportsLegacy(const std::string& name);

    bool operator==(const ScoreType& other) const { return this == &other || (namesDecide && HasNameOf(other)); }

    // ---- Options

    Options GetOptions() const { return options; }
    bool HasOptions(Options flags) const { return (int(options) & int(flags)) == int(flags); }
    bool IsSatisfy(Options conditions) const { return HasOptions(conditions); }
    /// The filter has all of its options.
    bool IsRelevantTo(Options filter) const { return (int(options) & ~int(filter)) == 0; }
    bool IsInner() const { return options == Options::Inner; }
    bool IsShowable() const { return !IsInner() && !HasOptions(Options::Hidden); }
    bool IsQuestable() const { return HasOptions(Options::Questable); }
    bool IsRecordable() const { return HasOptions(Options::Recordable); }
    bool IsAnytimeAchievable() const { return HasOptions(Options::AchievesAnyTime); }
    bool CouldResetOnLeave() const { return !HasOptions(Options::DontWriteToCurrentGame); }
    bool IsCustomAnalitycsEvent() const { return CustomAnalyticsAction != nullptr; }

    /// Whether it counts at this moment: most kinds do during a ride and just after it.
    bool IsAvailableToAchieve() const;
    bool IsAvailableAtLocation(std::string_view locationName) const;

    // Set-up. Each returns the kind.

    ScoreType& Configure(Options value);
    ScoreType& AddOptions(Options flags);
    // An empty list of names changes nothing.
    ScoreType& SetLocationNames(const std::vector<LocationName>& records);
    ScoreType& SetLocationNames(std::vector<std::string> names);
    ScoreType& DoOnIncrease(std::function<void(std::int64_t)> action);
    ScoreType& CustomCurrentGetter(std::function<std::int64_t()> getter);
    ScoreType& CustomAnalytics(std::function<void(std::int64_t)> action);

    std::function<void(std::int64_t)> IncreaseAction;         ///< runs after each increase; may be empty
    std::function<void(std::int64_t)> CustomAnalyticsAction;  ///< instead of the ride's sum in the analytics
    std::vector<std::string> LocationNames;                   ///< where it can be achieved

    /// The kind's value in the running game.
    std::int64_t GetCurrent() const;

    // Texts and icon. "%%" in a text is the place of the amount.

    std::string TextKey() const { return "ScoreType"; }
    std::string Description() const;
    std::string ShortDescription() const;
    /// The text for a finished quest of this kind.
    std::string DoneDescription() const;
    std::string Info() const override { return Description(); }
    Sprite* GetIcon() const override;

    class LocationComparer;
    struct Category;
    struct SerializedST;
    struct LocationsContainer;

private:
    bool HasNameOf(const ScoreType& other) const;

    inline static bool namesDecide = false;

    std::string fullName;
    Options options = Options::Hidden_AAT;
    std::function<std::int64_t()> currentGetter;  ///< the current game's sheet when it is empty
};

constexpr ScoreType::Options operator|(ScoreType::Options a, ScoreType::Options b) {
    return ScoreType::Options(int(a) | int(b));
}

using ScoreTypeOptions = ScoreType::Options;
ENUM_NAMES(ScoreTypeOptions, Inner, Hidden, AchievesAnyTime, Questable, Recordable, DontWriteToCurrentGame, Hidden_AAT,
           HiddenQuest, Questable_AAT, HiddenQuest_AAT, HiddenRecordable, Recordable_AAT, HiddenRecordable_AAT,
           RecordableQuest, HiddenRecordableQuest, RecordableQuest_AAT, HiddenRecordableQuest_AAT)

}  // namespace Vrumble::ScoreSystem
