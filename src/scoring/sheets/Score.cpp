/*
 * Counts what the player achieves, in a sheet for the current ride and in a lasting total, and
 * tells missions, analytics and listeners of it. Points pass through GainVrumblePoints, which adds
 * boosters, and then, like other kinds from Achieve, through AchieveTotal. Keeper holds the shared
 * state: the sheets that go to the file, the current game's sheet and how many of its points were
 * sent. A changed total is saved at once outside a ride and otherwise waits for a later save.
 * SetCurrentAsPrevious closes a ride and has to hand over unsent points before it empties the
 * sheet.
 */
#include "scoring/sheets/Score.h"

#include <algorithm>
#include <limits>

#include "app/online/NetworkDebt.h"
#include "app/online/Networker.h"
#include "app/ride/RideState.h"
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/names/Literals.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/LegacySupport.h"
#include "core/storage/SaveBatch.h"
#include "core/storage/SaveLoader.h"
#include "core/storage/SerializeExtensions.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"
#include "scoring/ScoreService.h"
#include "scoring/ScoringEvents.h"
#include "scoring/combo/VrumbleCombo.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/ScoreHolder.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::ScoreSystem {
namespace {

// Caps instead of wrapping: 5,000,000,000 becomes 4,294,967,295. A negative value would wrap, so
// callers pass only positive ones.
std::uint32_t ToAmount(std::int64_t value) {
    return std::uint32_t(std::min<std::int64_t>(value, std::numeric_limits<std::uint32_t>::max()));
}

}  // namespace

DEFINE_TYPE(Score, FIELDS(stats) READ_ONLY("VrumblePoints", VrumblePoints))
DEFINE_TYPE(Score::ScoreInfo, FIELDS(total_score, world_rank))

/// What the static part of `Score` holds.
class Score::Keeper {
public:
    static Keeper& Current() {
        static FirstUse<Keeper> current;
        return current.Get([](Keeper& keeper) { keeper.Begin(); });
    }

    // Has to run after currentGame and sentPoints are up to date, because the last step derives
    // the unsent points from both.
    void Save() {
        isDirty = false;
        const SaveBatch batch;  // the points, the boosters that have doubled them, and what the server is to hear
        if (Money::Settle()) Wealth::SaveTotal();
        SaveLoader::SaveJson(stored, kFileName);
        NetworkDebt::Current().SetUnsentPoints(UnsentPoints());
    }

    // During a ride this only leaves a mark, which OnSceneUnloaded looks at if nothing has saved
    // by then.
    void OnChanged() {
        isDirty = true;
        if (!RideState::Current().isPlaying) Save();
    }

    /// Sums up what the analytics hear of when the ride is over.
    void AddToPool(const ScoreType& type, std::uint32_t amount) {
        if (type.IsCustomAnalitycsEvent()) {
            type.CustomAnalyticsAction(amount);
        } else {
            // The key is the address of the type, so the type object has to outlive the pool.
            scorePool[&type] += amount;
        }
    }

    // Only this part goes into the file. currentGame and sentPoints live in memory alone.
    Holder stored;
    Score currentGame;
    std::int64_t sentPoints = 0;  ///< of the current game
    std::int32_t worldRank = -1;
    OrderedMap<std::string, std::uint32_t> sourcePool;  ///< points by where they came from

private:
    void Begin() {
        SaveLoader::TryParseText(kFileName, [this](const std::string& json) { stored = Holder::Parse(json); });
        // Comes after the parsing, since it works on the kinds that the file has brought into the
        // total.
        LegacySupport::Score::TranslateOldTypesToNew(stored.total.stats);
        SceneLifetimeObject::DestroyingAny().Subscribe(&SetCurrentAsPrevious).KeepForever();
        ScoreService::OnDestroyEvent().Subscribe(&SetCurrentAsPrevious).KeepForever();
        Scenes::Unloaded().Subscribe([this](int buildIndex) { OnSceneUnloaded(buildIndex); }).KeepForever();
        Console::Log("Score loaded:\n" + GetJsonData(stored.total));
    }

    void OnSceneUnloaded(int buildIndex) {
        if (isDirty) Save();
        // Unloading the menu, or a scene with a lower index, saves but keeps the pools for later.
        if (buildIndex > Literals::SCENE::MENU.index) ReleasePools();
    }

    void ReleasePools() {
        if (scorePool.empty()) return;
        // Both pools are logged before they are cleared, so that the next report starts from zero.
        EVENT::SESSION::INCREASE_SCORE(scorePool).Log();
        EVENT::SESSION::CUSTOM("VRUMBLE_POINTS_SOURCES").Params(sourcePool).Log();
        scorePool.clear();
        sourcePool.clear();
    }

    bool isDirty = false;  ///< the total has changed since it was saved
    ScorePool scorePool;
};

// ---- Counting

bool Score::Achieve(const ScoreType& type, std::uint32_t amount) {
    return amount > 0 && type.IsAvailableToAchieve() && AchieveTotal(type, amount);
}

bool Score::AchieveTotal(const ScoreType& type, std::uint32_t amount) {
    Keeper& keeper = Keeper::Current();
    // Other kinds stay out of this sheet. ResetCurrentGameScore therefore leaves them in the
    // total, and SetCurrentAsPrevious makes no records of them.
    if (type.CouldResetOnLeave()) keeper.currentGame.Add(type, amount);
    MissionController::CheckCompletion(type, amount);
    // SetStats rather than Add, because only SetStats calls OnChanged and so gets the total saved.
    keeper.stored.total.SetStats(type, keeper.stored.total.GetStats(type) + amount);
    keeper.AddToPool(type, amount);
    if (type.IncreaseAction) type.IncreaseAction(amount);
    // Comes last, so a listener that reads the total finds the new amount in it.
    OnScoreIncreased().Raise(type);
    return true;
}

// forceMode skips the question whether points count now, but an amount below 1 is still dropped.
void Score::GainVrumblePoints(const std::string& source, std::int64_t amount, Vector3 position, bool forceMode) {
    if (amount < 1 || (!forceMode && !ScoreType::VrumblePoints.IsAvailableToAchieve())) return;

    const std::uint32_t points = ToAmount(amount);
    // The sources list points without the bonus, while the sheets and the score pool get the sum.
    Keeper::Current().sourcePool[source] += points;
    // Spent before AchieveTotal, since outside a ride that call saves, and the save settles the
    // boosters along with the points.
    const std::uint32_t bonus = Money::SpendAllOrPart(WealthType::Bonus::VrumbleBooster_x2.FullName(), points);
    OnVrumblePointsBonused().Raise(bonus);
    // Added in 64 bits, so that a sum of two large amounts is capped and doesn't wrap: 3 billion
    // twice gives 4,294,967,295.
    const std::uint32_t total = ToAmount(std::int64_t(points) + bonus);
    // Not Achieve, which would ask again whether points count now and so undo forceMode.
    AchieveTotal(ScoreType::VrumblePoints, total);
    OnIncreasedAtPosition().Raise(position, ScoreType::VrumblePoints, total);
}

void Score::GainComboAffectedVrumblePoints(const std::string& source, std::uint32_t amount, Vector3 position,
                                           bool forceMode) {
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    if (!forceMode && !CarExtensions::IsInGame(player)) return;
    // Without a player the deviance is 0, which leaves the speed out of the amount.
    const float speedDeviance = player ? player->GetSpeedCoeff() - 0.5f : 0;
    GainVrumblePoints(source, AffectVrumblePoints(amount, speedDeviance), position, forceMode);
}

// Speed changes the amount by a third of the deviance. With an amount of 100, a multiplier of 2
// and a deviance of 0.5 it is 200 + 200 * 0.5 / 3, cut to 233; with -0.5 it is 166.
std::uint32_t Score::AffectVrumblePoints(std::uint32_t amount, float speedDeviance) {
    const auto multiplied = float(amount * VrumbleCombo::Multiplier());
    constexpr float Most = 0x1p32f - 256;  // the next one is beyond the range
    // Converting a float outside the range of the integer is undefined, so the clamp has to come
    // before the cast.
    return std::uint32_t(std::clamp(multiplied + multiplied * speedDeviance / 3, 0.f, Most));
}

Event<const ScoreType&>& Score::OnScoreIncreased() {
    static FirstUse<Event<const ScoreType&>> increased;
    return increased;
}
Event<std::int64_t>& Score::OnVrumblePointsBonused() {
    static FirstUse<Event<std::int64_t>> bonused;
    return bonused;
}
Event<Vector3, const ScoreType&, std::uint32_t>& Score::OnIncreasedAtPosition() {
    static FirstUse<Event<Vector3, const ScoreType&, std::uint32_t>> increased;
    return increased;
}

// ---- The player's sheets

Score& Score::Total() {
    return Keeper::Current().stored.total;
}
Score& Score::Records() {
    return Keeper::Current().stored.records;
}
Score& Score::PreviousGame() {
    return Keeper::Current().stored.previousGame;
}
Score& Score::CurrentGame() {
    return Keeper::Current().currentGame;
}
RideStats& Score::GetRideStats() {
    return Keeper::Current().stored.rideStats;
}

/// Both the scene and the score service report the end of a ride, so the second report has to find nothing to do.
void Score::SetCurrentAsPrevious() {
    Keeper& keeper = Keeper::Current();
    // UnsentPoints and GetStats add no entry to a sheet, so an empty one really means that nothing
    // was counted.
    if (keeper.currentGame.stats.empty()) return;
    const SaveBatch batch;  // the mission's progress and the ride's sheet
    MissionController::OnRideEnded();
    // Has to come before the sheet is emptied and sentPoints is cleared, as the difference of the
    // two is what is owed.
    NetworkDebt::Current().AddScoreFailedToSend(UnsentPoints());  // of a ride that was left before its results
    keeper.stored.OnGamePlayed(std::exchange(keeper.currentGame, Score()));
    // Left at 500 from the last ride, it would hide the first 500 points of the next one from
    // UnsentPoints.
    keeper.sentPoints = 0;
    keeper.Save();
}

// The total loses the counts, but currentGame keeps them, so SetCurrentAsPrevious can still file
// the ride as the previous one.
void Score::ResetCurrentGameScore() {
    Keeper& keeper = Keeper::Current();
    keeper.stored.CancelCurrentGameScore(keeper.currentGame);
    // Has to come before Save, which would settle the boosters.
    Money::GiveBackUnsettled();  // the boosters that have doubled its points
    // The server needn't hear of them any more.
    keeper.sentPoints = keeper.currentGame.VrumblePoints();
    keeper.Save();
}

void Score::OnPlayerCrash() {
    // Comes first, so that a save started by Achieve already contains the crash. It is noted even
    // when Achieve refuses the count.
    GetRideStats().OnCrash();
    Achieve(ScoreType::Die, 1);
}

void Score::Reset() {
    Keeper& keeper = Keeper::Current();
    keeper.stored = Holder::CreateEmpty();
    keeper.currentGame = Score();
    // Cleared together with the sheet, because UnsentPoints compares the two.
    keeper.sentPoints = 0;
    keeper.Save();
}

void Score::Save() {
    Keeper::Current().Save();
}

// ---- The player among all others

std::int32_t Score::WorldRank() {
    return Keeper::Current().worldRank;
}
void Score::SetWorldRank(std::int32_t value) {
    Keeper::Current().worldRank = value;
}

// With 800 points on the sheet and 500 sent, 300 are left. The floor of 0 covers a sheet that
// holds less than was sent.
std::int64_t Score::UnsentPoints() {
    return std::max<std::int64_t>(0, CurrentGame().VrumblePoints() - Keeper::Current().sentPoints);
}

void Score::SendCurrentGameProgress() {
    const std::int64_t points = UnsentPoints();
    // Read before sentPoints grows. A first upload of 500 passes false; after a revival to 800,
    // the next one sends 300 and passes true.
    const bool continuesRide = Keeper::Current().sentPoints > 0;
    // Counted as sent before the answer is there, so a second call in the meantime doesn't send
    // the same points again.
    Keeper::Current().sentPoints += points;
    const SaveBatch batch;  // they wait for their upload no longer, but for its answer
    NetworkDebt::Current().SetUnsentPoints(0);
    SetWorldRank(-1);
    Networker::SendScore<ScoreInfo>(
        points, [](const ResponseInfo<ScoreInfo>& info) { OnScoreActualized(info.response); }, 2, continuesRide)
        .Subscribe()
        .KeepForever();
}

void Score::OnScoreActualized(const std::optional<ScoreInfo>& info) {
    // Without an answer the rank stays as it was, which is -1 after SendCurrentGameProgress.
    if (!info) return;
    SetWorldRank(info->world_rank);
    OnReceiveWorldRank(info->world_rank);
}

void Score::OnReceiveWorldRank(std::int32_t rank) {
    // A rank of 0 or less doesn't replace the one kept earlier.
    if (rank > 0) CustomPrefs::SetInt("cached_world_rank", rank);
}

// ---- One sheet

Score Score::LoadOrCreate() {
    return SaveLoader::LoadFromJson<Score>(kFileName);
}

std::int64_t Score::GetStats(const ScoreType& type) const {
    return GetStats(type.FullName());
}
std::int64_t Score::GetStats(const std::string& fullName) const {
    // Uses find, since operator[] would create an entry, and SetCurrentAsPrevious would then take
    // an untouched sheet for a played one.
    const auto found = stats.find(fullName);
    return found == stats.end() ? 0 : found->second;
}

// Doesn't tell the keeper, so by itself it neither saves nor marks anything as changed.
void Score::Add(const ScoreType& type, std::int64_t amount) {
    stats[type.FullName()] += amount;
}

void Score::SetStats(const ScoreType& type, std::int64_t value) {
    stats[type.FullName()] = value;
    Keeper::Current().OnChanged();
}
void Score::IncreaseIfRecord(const std::string& fullName, std::int64_t value) {
    // A new kind starts at 0, so a value has to be positive to become its first record.
    std::int64_t& record = stats[fullName];
    record = std::max(record, value);
}

std::int64_t Score::GetCategoryScore(const std::string& category) const {
    std::int64_t sum = 0;
    for (const auto& [fullName, count] : stats)
        if (fullName.starts_with(category + Literals::dot)) sum += count;
    return sum;
}

std::int64_t Score::VrumblePoints() const {
    return GetStats(ScoreType::VrumblePoints);
}

}  // namespace Vrumble::ScoreSystem
