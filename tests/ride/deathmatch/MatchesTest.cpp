/*
 * Runs deathmatches in the real locations and follows opponents as they pass between the
 * simulation and the visible world. Begin loads a match and attaches the watchers before it clicks
 * go; from then on each entry is checked as it happens, also in tests about something else. Short
 * tests check single events such as wrecks, revivals and faulty settings, and the long ones
 * measure how soon opponents are met and how much memory a series of matches holds. Console errors
 * are gathered over the whole test and fail it at the end.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <array>
#include <cstdio>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "HeldMemory.h"
#include "NumberFromEnvironment.h"
#include "app/profile/Profile.h"
#include "core/names/Literals.h"
#include "core/storage/CustomPrefs.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ride/GameMode.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/opponents/FakerManager.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/rating/DeathmatchRating.h"
#include "ride/deathmatch/settings/FakerSettings.h"
#include "ride/modes/Deathmatch.h"
#include "ride/modes/ModeRideTest.h"
#include "ride/police/EnemySpawner.h"
#include "ui/ride/health/IntegrityPresentorProvider.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"
#include "world/map/Map.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {

namespace {

using Deathmatching::Faker;

/// Whole matches in the real scene. It watches that opponents appear where they may, and that the dead rest.
class MatchTest : public ModeRideTest {
protected:
    MatchTest() {
        StartAtMission(8);
        CustomPrefs::SetBool("DeathInDeathmatch", true);
        // Listening starts before a match is loaded, so errors during loading count as well.
        listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error || message.type == LogType::Exception) errors.push_back(message.text);
        }));
    }
    // A test that provokes errors has to take them out of the list before it ends.
    ~MatchTest() override { EXPECT_THAT(errors, testing::IsEmpty()); }

    // Usable once a match is loaded: the cast to a reference throws if the current mode is another
    // one.
    static Deathmatch& Mode() { return dynamic_cast<Deathmatch&>(*GameMode::Current()); }
    static Deathmatching::DeathmatchRating& Table() { return Mode().Rating(); }
    static const std::vector<std::shared_ptr<Faker>>& Opponents() { return Mode().Fakers()->Fakers(); }

    // The order matters. Watchers of the previous match are dropped first, and names are cleared
    // because they may return in a new match. The new watchers go in after loading, when the mode
    // exists, and before go, so that no entry of the ride is missed.
    void Begin(const std::string& location) {
        Choose("Deathmatch", location);
        Load();
        watching.Clear();
        names.clear();
        // Opponents that joined while the match was loading have already been announced, so they
        // are picked up from the list; later ones come through the event.
        for (const auto& faker : Opponents()) Watch(*faker);
        watching.Add(Mode().Fakers()->FakerAppeared().Subscribe([this](const auto& args) { Watch(args.faker); }));
        watching.Add(Mode().Fakers()->EnteredReality().Subscribe([this](const Faker& faker) { CheckEntry(faker); }));
        ride->OnGoClicked();
    }
    void Watch(Faker& faker) {
        // Inserting a name that is already there reports false, which fails the test.
        EXPECT_TRUE(names.insert(faker.Name()).second) << faker.Name() << " comes twice";
        watching.Add(faker.ScoreIncreased().Subscribe(
            [&faker](int) { EXPECT_TRUE(faker.IsInGame()) << faker.Name() << " scores as a wreck"; }));
    }
    // Called at the moment of entry, so it sees the place that was chosen before the car has
    // driven anywhere.
    void CheckEntry(const Faker& faker) {
        ++entries;
        const Vector3 place = faker.Car()->GetTransform().Position();
        EXPECT_TRUE(faker.IsInGame());
        EXPECT_FALSE(faker.IsVisible(2));
        EXPECT_GT(place.y, -0.01f);
        // The ray starts 1 above the car's position and is 1.1 long, so ground or road must lie no
        // deeper than 0.1 below it.
        EXPECT_TRUE(Physics::CastRay(place + Vector3::Up(), -Vector3::Up(), 1.1f,
                                     Layers({Literals::LAYER::Ground, Literals::LAYER::Road})));
        // A location with a road map demands a road cell. Without one the distance from the origin
        // is the limit.
        if (const Roadmap* roads = Roadmap::Current()) {
            EXPECT_TRUE(roads->IsRoad(Map::Position2Cell(place)));
        } else {
            EXPECT_LT(place.Length(), 31) << "in or behind the arena's walls";
        }
    }

    /// Lets time pass until an opponent is in the world.
    std::shared_ptr<Faker> AwaitOpponent() {
        // Looks before it steps, so an opponent who is already there costs no time. The search
        // gives up after 30 s by throwing, so callers can use the result without a check. The
        // shared pointer keeps the opponent alive after the match has dropped it.
        for (int frame = 0; frame < 30 * 60; ++frame, Step())
            for (const auto& faker : Opponents())
                if (faker->IsInGame() && faker->IsInReality()) return faker;
        throw InvalidOperationError("nobody came");
    }
    // Just the success of the lookup matters; what it writes into `bar` is ignored.
    static bool HasBar(const Faker& faker) {
        IntegrityPresentorProvider::PresenterWithLeash bar;
        return IntegrityPresentorProvider::Instance()->TryGetRegisteredPresenter(*faker.Car()->GetBody(), bar);
    }
    static int SumOfScores() {
        int sum = 0;
        for (const auto& contestant : Table().GetSortedActives()) sum += contestant.score;
        return sum;
    }

    std::vector<std::string> errors;
    std::set<std::string> names;
    // Begin doesn't reset this count, so it runs on over a whole series of matches.
    int entries = 0;
    DisposableSet watching;
};

TEST_F(MatchTest, IsUnderWayBeforeThePlayerJoinsAtGo) {
    Choose("Deathmatch", "Downtown");
    Load();
    // The match must already have between 60 and 300 s behind it. With a tick of 2 s, for example,
    // that would be 30 to 150 ticks.
    const float tick = Deathmatching::FakerSettings::Current().tickStats.duration;
    EXPECT_THAT(Mode().Fakers()->TickCounter(), testing::AllOf(testing::Ge(60 / tick), testing::Le(300 / tick)));
    EXPECT_GE(Table().GetSortedActives().size(), 4u);
    EXPECT_GT(SumOfScores(), 0);
    EXPECT_FALSE(Table().PlayerAsContestant());
    // So far everything was simulated, and no opponent's car may be active in the scene.
    for (const auto& faker : Opponents()) EXPECT_FALSE(faker->Car()->Owner().IsActive());

    ride->OnGoClicked();
    Score::GainVrumblePoints("test", 70, false);
    // Scores that bring no points must leave the table alone: it stays at the 70 gained above.
    Score::Achieve(ScoreType::Survive, 5);
    EXPECT_EQ(Table().PlayerAsContestant()->score, 70);
}

TEST_F(MatchTest, AnOpponentWreckedInTheWorldIsOutForGood) {
    Begin("Downtown");
    Park();
    const std::shared_ptr<Faker> victim = AwaitOpponent();
    EXPECT_TRUE(HasBar(*victim));
    // A handle turns false when its object is destroyed, which is how the end of the wreck is
    // noticed below.
    const Handle<VehicleController> wreck = victim->Car();
    // The source names the player's body, so the kill is credited to the player.
    wreck->Crash(DamageSource::FromWeapon(Car().GetBody(), "test"));
    EXPECT_FALSE(HasBar(*victim));
    EXPECT_EQ(Table().PlayerAsContestant()->kills, 1);
    EXPECT_GE(Table().PlayerAsContestant()->score, 250);
    EXPECT_EQ(Table().GetRatingScore(Table().PlayerAsContestant()), Table().PlayerAsContestant()->score)
        << "places contradict the points beside them";

    const int score = Table().FindContestant(victim->Name()).contestant->score;
    // The wreck must still lie there after 9 s and be gone after 11. The opponent then leaves the
    // list, but the entry in the table remains with its points.
    StepSeconds(9);
    EXPECT_TRUE(wreck->Owner().IsActive()) << "it went back to the simulation";
    StepSeconds(2);
    EXPECT_FALSE(wreck);
    EXPECT_THAT(Opponents(), testing::Not(testing::Contains(victim)));
    EXPECT_EQ(Table().FindContestant(victim->Name()).contestant->score, score);
}

TEST_F(MatchTest, AnOpponentThatStaysUnseenIsSimulatedAgain) {
    Begin("Downtown");
    Park();
    const std::shared_ptr<Faker> faker = AwaitOpponent();
    bool hasLeft = false;
    // Others may leave in the meantime, so the address is compared, and once true the flag stays
    // true.
    watching.Add(Mode().Fakers()->LeftReality().Subscribe([&](const Faker& who) { hasLeft |= &who == faker.get(); }));
    faker->Car()->TurnOff();
    for (int frame = 0; frame < 13 * 60 && !hasLeft; ++frame) Step();
    EXPECT_TRUE(hasLeft);
    EXPECT_FALSE(faker->Car()->Owner().IsActive());
    EXPECT_FALSE(HasBar(*faker));
}

TEST_F(MatchTest, AnOpponentThatFallsOffTheDistrictIsSimulatedAtOnceAndOnTheGround) {
    Begin("Downtown");
    Park();
    const std::shared_ptr<Faker> faker = AwaitOpponent();
    // Stays empty until this opponent leaves the world. The comparison at the end therefore fails
    // both if it never left and if it left at another height than 0.
    std::optional<float> height;
    watching.Add(Mode().Fakers()->LeftReality().Subscribe([&](const Faker& who) {
        if (&who == faker.get()) height = who.Car()->GetTransform().Position().y;
    }));
    // Ten below its place there is nothing to drive on, and half a second must be enough to notice
    // that.
    faker->Car()->GetTransform().SetPosition(faker->Car()->GetTransform().Position() - Vector3::Up() * 10);
    StepSeconds(0.5);
    EXPECT_EQ(height, 0.f);
}

TEST_F(MatchTest, ARevivedPlayerIsBackInTheTableAndTicksEndWithTheRide) {
    Begin("Arena");
    Car().Crash(DamageSource::FromName("test"));
    EXPECT_TRUE(Table().PlayerAsContestant()->IsDead());
    StepSeconds(1);
    EXPECT_FALSE(Table().PlayerAsContestant()->IsDead());
    // After the revival the entry must point to the car that the player has now.
    EXPECT_EQ(Table().FindContestant(Profile::Name()).car, &Car());

    // One second is allowed for the last points. After that 8 s must change neither the sum of
    // scores nor the number of entries.
    Mode().GameOver();
    const int entered = entries;
    StepSeconds(1);  // the player's last points
    const int sum = SumOfScores();
    StepSeconds(8);
    EXPECT_EQ(SumOfScores(), sum);
    EXPECT_EQ(entries, entered);
}

TEST_F(MatchTest, GoesOnWithoutOpponentsWhenTheirSettingsAreFaulty) {
    using Deathmatching::FakerSettings;
    // Each case pairs a way to spoil the settings with a part of the error it must cause.
    const struct {
        void (*spoil)(FakerSettings&);
        const char* error;
    } cases[] = {{[](FakerSettings& s) { s.defaultDemeanor = nullptr; }, "no demeanor"},
                 {[](FakerSettings& s) { s.fakerCars.clear(); }, "no cars"},
                 {[](FakerSettings& s) { s.fakerStatsPresets.clear(); }, "no presets"}};
    for (const auto& [spoil, error] : cases) {
        spoil(FakerSettings::Current());
        Choose("Deathmatch", "Arena");
        Go();
        Score::GainVrumblePoints("test", 70, false);
        StepSeconds(0.5);
        // Exactly one error is expected per case. Exchanging the list for an empty one lets the
        // next case start from zero and keeps the check in the destructor quiet.
        EXPECT_THAT(std::exchange(errors, {}), testing::ElementsAre(testing::HasSubstr(error)));
        // The player is alone in the table, and the match still counts points.
        EXPECT_THAT(Table().GetSortedActives(),
                    testing::ElementsAre(testing::Field(&Deathmatching::DeathmatchContestant::score, testing::Ge(70))));
    }
}

class LongMatchTest : public MatchTest, public testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(, LongMatchTest, testing::Values("Downtown", "Suburb", "Arena"));

TEST_P(LongMatchTest, OpponentsComeSoonAndTheLeaderCanBeCaught) {
    constexpr int Matches = 40;
    // Lies beyond both limits below, 15 and 45, so someone who was never met counts for neither.
    constexpr double Never = 99;
    int soon = 0, hunts = 0, caught = 0;
    for (int match = 0; match < Matches; ++match) {
        Begin(GetParam());
        HudFollower driver;
        double opponentAt = Never, leaderAt = Never;
        bool hasLed = false;
        // Watches up to 45 s and stops as soon as the leader has been seen.
        for (int frame = 0; frame < 45 * 60 && results == 0 && leaderAt == Never; ++frame) {
            driver.Think();
            Step();
            const double now = GameMode::TimeSinceStart();
            const Deathmatching::ContestantWithCar leader = Table().CurrentLeaderWithCar();
            hasLed |= leader.contestant && leader.contestant->isPlayer;
            for (const auto& faker : Opponents()) {
                if (!faker->IsInGame() || !faker->IsVisible(0)) continue;
                // The minimum keeps the first sighting, as later frames have a larger time.
                opponentAt = std::min(opponentAt, now);
                if (faker->Car() == leader.car) leaderAt = now;
            }
        }
        soon += opponentAt <= 15;
        caught += leaderAt <= 45;
        // A match counts as a hunt if the leader was met or if the player never led. One in which
        // the player led and met no leader is left out and can't spoil the share.
        hunts += leaderAt <= 45 || !hasLed;  // a player who has taken the lead has no arrow to follow
    }
    std::printf("%s: an opponent soon in %d of %d matches, the leader in %d of %d hunts\n", GetParam(), soon, Matches,
                caught, hunts);
    // Shares are compared in whole numbers: 32 of 40 matches must bring an opponent in time, more
    // than 20 must be hunts, and of 30 hunts, say, 24 must succeed.
    EXPECT_GE(soon * 5, Matches * 4);
    EXPECT_GT(hunts, Matches / 2);
    EXPECT_GE(caught * 5, hunts * 4);
}

class LongMatchesTest : public MatchTest {};

TEST_F(LongMatchesTest, FollowEachOtherWithPausesAndRevives) {
    const int matches = NumberFromEnvironment("VRUMBLE_MATCHES", 300), warmedUp = matches / 3;
    LoadAllResources();
    // The fixed seed repeats the same sequence of pauses, shots and wrecks in each run.
    Random random(9);
    double memory = 0;
    for (int match = 0; match < matches && !HasFailure(); ++match) {
        Begin(std::array{"Downtown", "Suburb", "Arena"}[std::size_t(match % 3)]);
        // The first measurement is taken after a third of the series, rounded down to a multiple
        // of three. With 300 matches that is 100 / 3 * 3 = 99, a match in Downtown. The last one
        // is taken in Downtown too, so equal districts are compared.
        if (match == warmedUp / 3 * 3) memory = HeldMemory();
        // Counted in frames, 60 to the second. The first wreck comes after some 3 to 25 s, further
        // ones after 2 to 10 s.
        int untilWreck = 60 * random.Integer(3, 25);
        Follow(120, [&] {
            if (random.Below(400) == 0) InputQueue::TapKey(Key::Escape);
            if (random.Below(60) == 0) InputQueue::TapKey(Key::Space);
            if (--untilWreck > 0) return;
            Car().Crash(DamageSource::FromName("test"));
            untilWreck = 60 * random.Integer(2, 10);
        });
        ASSERT_EQ(results, 1) << "match " << match << " has no end";
        // Neighbours with equal totals are accepted; a larger one after a smaller one is not.
        const auto total = [](const auto& contestant) { return Table().GetRatingScore(&contestant); };
        EXPECT_TRUE(std::ranges::is_sorted(Table().GameOverStats(), std::ranges::greater(), total));
    }
    Begin("Downtown");
    std::printf("%d matches, %d entries; %.2f MB after a third of them, %.2f MB at the end\n", matches, entries,
                memory / 1e6, HeldMemory() / 1e6);
    // Without more than one entry per match on average, the memory figure would say little about
    // opponents. The limit below grows with the series: 300 matches may add 1.6 MB.
    EXPECT_GT(entries, matches);
    // A megabyte is the difference between a small and a large district and field.
    EXPECT_LT(HeldMemory() - memory, 1e6 + 2000 * matches);
}

}  // namespace

}  // namespace Vrumble
