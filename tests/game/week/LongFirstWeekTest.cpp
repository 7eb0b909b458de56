/*
 * Plays the first week of the game for several seeds at once and judges whether it keeps giving
 * the player something new. Each seed runs in a forked process, which plays its days one after
 * another and hands the diary on through a JSON file. Failures make a week broken, while unmet
 * wishes about its balance are only collected as misses. The parent waits for all the weeks, asks
 * that four in five be good, and then judges the deathmatches of all diaries together.
 */
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>
#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <iterator>
#include <string>
#include <utility>
#include <vector>

#include "NumberFromEnvironment.h"
#include "TemporaryFolder.h"
#include "app/online/ServerProcess.h"
#include "economy/kinds/WealthType.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "engine/platform/Files.h"
#include "engine/types/Json.h"
#include "game/week/DayOfPlay.h"
#include "game/week/WeekDiary.h"
#include "ride/GameMode.h"
#include "ride/GamemodeSettings.h"
#include "scoring/EarlierRun.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"

namespace Vrumble {
namespace {

constexpr int DaysOfTheWeek = 7;

int Firsts(const std::vector<int>& places) {
    return int(std::ranges::count(places, 1));
}
// Needs at least one first place and one other, so an empty list isn't mixed.
bool IsMixed(const std::vector<int>& places) {
    return Firsts(places) > 0 && Firsts(places) < int(places.size());
}

/// The week of one seed: a server and a data folder of its own, and a process for each day.
class FirstWeek {
public:
    /// How the process of a week ends.
    enum Verdict { AsItShouldBe, Broken, MissesSomething };

    /// The diary's file outlives the week.
    FirstWeek(int seed, std::filesystem::path diaryFile) : seed(seed), diaryFile(std::move(diaryFile)) {}

    static WeekDiary ReadDiary(const std::filesystem::path& file) {
        WeekDiary diary;
        // Without a file the empty object leaves the diary at its defaults.
        PlainJson::ReadInto(Files::Read(file).value_or("{}"), diary);
        return diary;
    }

    Verdict Play() {
        for (int day = 0; day < DaysOfTheWeek && !testing::Test::HasFailure(); ++day) {
            PlayAndKill([&] { PlayDay(day); });
            // The day changed the diary in a process of its own, so its notes come back only
            // through the file.
            diary = ReadDiary(diaryFile);
        }
        // Starts the game once more, as day index 7, to see that what the last day left was also
        // saved.
        if (!testing::Test::HasFailure())
            PlayAndKill([&] { DayOfPlay(DaysOfTheWeek, diary, Name(DaysOfTheWeek)).Reconcile("after the week"); });
        for (const std::string& miss : diary.misses) std::printf("seed %d misses: %s\n", seed, miss.c_str());
        // The verdict becomes the exit code of the week: 0 for a good one, 1 for a broken one, 2
        // for one with misses.
        return testing::Test::HasFailure() ? Broken : diary.misses.empty() ? AsItShouldBe : MissesSomething;
    }

private:
    std::string Name(int day) const { return Format("seed {0}, day {1}", seed, day + 1); }

    void PlayDay(int day) {
        // Gives every day its own numbers that can be repeated: seed 3 on day index 2 starts from
        // 302. It comes before DayOfPlay, whose constructor already starts the game.
        Random::Shared() = Random(std::uint64_t(seed * 100 + day));
        DayOfPlay today(day, diary, Name(day));
        try {
            today.Play();
        } catch (const std::exception& error) {
            // FAIL() also returns, so a day that broke off is neither judged nor written.
            FAIL() << Name(day) << ": " << error.what();
        }
        Print(day);
        // Comes before the diary is written, or the misses of this day would be lost.
        Judge(day);
        EXPECT_EQ(today.Quit(), 0) << "errors in the console, " << Name(day);
        Files::Write(diaryFile, PlainJson::Write(diary));
    }

    std::int64_t Count(const std::string& kind) const { return diary.ledger.Total(kind).earned; }

    void Print(int day) const {
        std::string line =
            Format("{0}: {1:N0} min, {2} points, {3} missions, level {4}, {5} cars, {6} upgrades, {7} skins", Name(day),
                   diary.secondsPlayed / 60, ScoreSystem::Score::Total().VrumblePoints(), DayOfPlay::Missions(),
                   DayOfPlay::Level(), Count("Car."), Count("Upgrades."), Count("Skin."));
        line += Format(", dull run {0}; first in {1} of {2} ratings and {3} of {4} matches; earned/spent",
                       diary.longestDullRun, Firsts(diary.ratingPlaces), diary.ratingPlaces.size(),
                       Firsts(diary.matchPlaces), diary.matchPlaces.size());
        for (const WealthType* currency : WealthType::AllMoney()) {
            const Ledger::Account account = diary.ledger.Total(currency->FullName());
            line += Format(" {0} {1}/{2}", currency->Name(), account.earned, account.spent);
        }
        line += Format("; {0} blueprints", Count("Blueprints."));
        if (day == 0) line += Format("; first own upgrade after {0:N1} min", diary.firstUpgradeAt / 60);
        std::puts(line.c_str());
        std::fflush(stdout);  // the process ends without
    }

    // Judges by adding to the misses instead of failing, because chance may spoil a single week.
    // The first two days have wishes of their own, and the rest waits for the last day.
    void Judge(int day) {
        const auto want = [this](bool holds, const std::string& what) {
            if (!holds) diary.misses.push_back(what);
        };
        const auto& modes = GamemodeSettings::Current().Modes();
        if (day == 0) {
            // -1 stands for no upgrade yet and must not pass as an early one.
            want(diary.firstUpgradeAt >= 0 && diary.firstUpgradeAt <= 600, "an upgrade within ten minutes");
            want(Count("Car.") >= 2, "a second car on the first day");
        }
        if (day == 1)
            for (const GameMode* mode : modes) want(mode->IsUnlocked(), mode->Name() + " open by the second day");
        // Day indices 0 to 5 end here; only index 6 goes on to judge the whole week.
        if (day + 1 < DaysOfTheWeek) return;

        // The story is ridden too but isn't in the list of modes, hence one more.
        want(diary.modesRidden.size() == modes.size() + 1, "rides in the story and in every mode");
        want(diary.longestDullRun < 5, "something new within any five rides");
        want(Count("Car.") >= 4 && Count("Car.") <= 8, "4 to 8 cars");
        want(DayOfPlay::Level() < TimelineSettings::Current().RewardCount(), "a level left");
        want(DayOfPlay::Missions() < MissionSettings::Current().MissionsCount(), "a numbered mission left");
        for (const WealthType* currency : WealthType::AllMoney()) {
            const Ledger::Account account = diary.ledger.Total(currency->FullName());
            want(account.earned > 0 && account.spent > 0, currency->Name() + " earned and spent");
        }
        want(IsMixed(diary.ratingPlaces), "sometimes first in a rating, and sometimes not");
    }

    const int seed;
    const std::filesystem::path diaryFile;
    // Declared before the server, so it is made first and removed last.
    TemporaryDataFolder data;
    ServerProcess server;
    WeekDiary diary;
};

/// WEEK_SEED plays one seed alone, with too few deathmatches to judge them. WEEK_RIDES=1 prints what each ride has
/// counted.
TEST(LongFirstWeek, KeepsGivingAndDoesNotRunOut) {
    const int chosenSeed = NumberFromEnvironment("WEEK_SEED", 0);
    const std::vector<int> seeds = chosenSeed != 0 ? std::vector{chosenSeed} : std::vector{1, 2, 3, 4, 5};
    const TemporaryFolder diaries;
    const auto diaryOf = [&](int seed) { return diaries / Format("{0}.json", seed); };
    // A fork copies text that is still buffered, and each child would print it again.
    std::fflush(stdout);

    std::vector<pid_t> weeks;
    for (const int seed : seeds) {
        weeks.push_back(::fork());
        // The parent goes straight on to the next seed, so the weeks run side by side.
        if (weeks.back() != 0) continue;
        const FirstWeek::Verdict verdict = FirstWeek(seed, diaryOf(seed)).Play();
        // _exit() writes out no buffers and runs no destructors. That spares the folder of
        // diaries, which the parent still needs, but makes this flush necessary.
        std::fflush(stdout);
        ::_exit(verdict);
    }

    int goodWeeks = 0;
    for (const pid_t week : weeks) {
        // Should waitpid() fail, -1 reads neither as a normal exit nor as a good week.
        int status = -1;
        ::waitpid(week, &status, 0);
        // A week with misses passes here and only lowers the count of good ones.
        EXPECT_TRUE(WIFEXITED(status) && WEXITSTATUS(status) != FirstWeek::Broken);
        goodWeeks += status == 0;
    }
    // Whole numbers express four fifths: with five seeds, four good weeks give 20 >= 20. A single
    // chosen seed has to be good itself.
    EXPECT_GE(goodWeeks * 5, int(seeds.size()) * 4) << goodWeeks << " of " << seeds.size() << " weeks are good";

    // A practised driver wins most matches, and so by chance all of one week. Together the weeks must have both.
    std::vector<int> matchPlaces;
    // The children's memory is gone by now, so the places are read from their files.
    for (const int seed : seeds)
        std::ranges::copy(FirstWeek::ReadDiary(diaryOf(seed)).matchPlaces, std::back_inserter(matchPlaces));
    std::printf("first in %d of all %d matches\n", Firsts(matchPlaces), int(matchPlaces.size()));
    EXPECT_TRUE(seeds.size() == 1 || IsMixed(matchPlaces)) << "deathmatches are always won, or never";
}

}  // namespace
}  // namespace Vrumble
