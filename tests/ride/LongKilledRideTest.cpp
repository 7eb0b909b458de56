/*
 * Checks that a ride's money, points, mission and blueprints are neither lost nor paid twice when
 * the game is cut off while saving. SaveKills gets three functions: one prepares a fresh run, one
 * plays it and one examines what is left. The last compares the saved files with each other and
 * with a real server's table, and then plays another run on top to see that it adds exactly its
 * own share.
 */
#include <filesystem>
#include <memory>
#include <regex>

#include "OnDisk.h"
#include "SaveKills.h"
#include "app/online/NetworkDebt.h"
#include "app/online/ServerProcess.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "ride/modes/ModeRideTest.h"
#include "scoring/missions/MissionController.h"
#include "server/Database.h"
#include "world/collectibles/CollectibleBucks.h"

namespace Vrumble {

namespace {

/// A whole run of the game, with a ride that collects 7 bolts and finishes the second mission. That pays 100
/// blueprints. Explosions go on paying after each wreck.
class RunWithBlueprints final : public ModeRideTest {
public:
    RunWithBlueprints() { Go(); }

    void Play(int explosion, const std::function<void()>& atResults) {
        listening.Add(GameService::OnShowGameover().Subscribe(atResults));
        CollectibleBucks::Collected().Raise(WealthType::Money::Bolts, 7);
        Score::Achieve(*ScoreType::FromName("vrumble.parked_car"), 5);
        Score::Achieve(ScoreType::Survive, 45);
        // A wrecked player may get another car, so it takes up to three crashes, each with 3
        // seconds, until the results are there.
        for (int crash = 0; crash < 3 && results == 0; ++crash) {
            Car().Crash(DamageSource::FromName("test"));
            StepSeconds(0.4);
            Score::GainVrumblePoints("explosion", explosion, false);
            StepSeconds(2.6);
        }
        StepSeconds(3);
        Scenes::CloseAll();
    }

    static std::int64_t SavedBlueprints() {
        const std::string text = SaveLoader::LoadText(Wealth::kFileName);
        // The first letter of the key is left out, so that it matches with a capital as well as a
        // small one. All the counts found are added up, so blueprints of several kinds give one
        // sum.
        const std::regex count(R"(lueprints": (\d+))");
        std::int64_t sum = 0;
        for (std::sregex_iterator found(text.begin(), text.end(), count); found != std::sregex_iterator(); ++found)
            sum += std::stoll((*found)[1]);
        return sum;
    }
    static std::int64_t SavedPoints() { return Score::Total().VrumblePoints(); }
    static std::int64_t SavedCars() { return Score::GetTotal("vrumble.parked_car"); }

private:
    // The test makes these objects itself instead of through TEST_F, and testing::Test leaves this
    // function pure virtual.
    void TestBody() override {}
};

/// Once all that the game has kept for it is there.
std::int64_t PointsOnServer(Server::Database& scores) {
    // Hands over the rides still owed, and then runs frames until no request is under way. Asking
    // sooner could miss a ride that is still being sent.
    NetworkDebt::Current().TryReleaseData();
    while (Http::IsBusy()) Frame::Run(0.001);
    auto sum = scores.Ask("SELECT sum(points) FROM rides");
    return sum.Next() ? sum.Integer(0) : 0;
}

TEST(LongKilledRideTest, WhatARideBringsIsThereExactlyOnceWhereverTheGameIsKilled) {
    const ServerProcess server;
    const std::filesystem::path scores = server.Folder() / "scores.db";
    // Lies beside the data folder and not in it, so the mark is no part of the game's own data.
    const std::filesystem::path shown = Files::DataFolder().parent_path() / "shown";
    std::unique_ptr<RunWithBlueprints> run;
    SaveKills::AfterEach(
        [&] {
            std::filesystem::remove(shown);
            // Rides of the pass before would otherwise be added to this one's points.
            Server::Database(scores).Do("DELETE FROM rides");
            // Missions count from 0, so 1 is the second, and completing it leads to 2.
            MissionUserData::Save(MissionUserData(SplitedInt32(1)));
            run = std::make_unique<RunWithBlueprints>();
        },
        [&] { run->Play(250, [&] { Files::Write(shown, ""); }); },
        [&] {
            const std::int64_t bolts = Money::Get(WealthType::Money::Bolts);
            // 7 bolts and 5 cars give 35 on both sides, and neither gives 0 on both. Bolts without
            // cars would be 35 against 0.
            EXPECT_EQ(bolts * 5, RunWithBlueprints::SavedCars() * 7) << "money and points come together";
            // Once the player has seen the results, the bolts must already be saved.
            EXPECT_TRUE(bolts == 7 || !std::filesystem::exists(shown));
            const MissionUserData mission = MissionUserData::Load();
            // Either the mission is completed, or its progress agrees with the cars in the saved
            // score.
            EXPECT_TRUE(mission.CurrentMission() == 2 ||
                        mission.GetProgress("vrumble.parked_car") == RunWithBlueprints::SavedCars());

            Server::Database rides(scores);
            const std::int64_t points = RunWithBlueprints::SavedPoints();
            const std::int64_t sent = PointsOnServer(rides);
            // The server has to agree with the saved points, unless none were saved.
            EXPECT_TRUE(sent == points || points == 0) << sent << " of " << points;

            RunWithBlueprints().Play(300, [] {});  // as many in the same second would be a repetition
            EXPECT_EQ(MissionController::CurrentMission().Number(), 2);
            // The mission pays once, either in the run that was cut off or in this one, so the sum
            // is neither 0 nor 200.
            EXPECT_EQ(RunWithBlueprints::SavedBlueprints(), 100);
            EXPECT_EQ(OnDisk(WealthType::Money::Bolts), bolts + 7);
            EXPECT_EQ(PointsOnServer(rides) - sent, RunWithBlueprints::SavedPoints() - points);
        });
}

}  // namespace

}  // namespace Vrumble
