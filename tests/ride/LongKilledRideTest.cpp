#include <fcntl.h>
#include <unistd.h>
#include <csignal>
#include <filesystem>
#include <regex>

#include "core/storage/SaveLoader.h"
#include "economy/wallet/Wealth.h"
#include "engine/platform/Files.h"
#include "ride/modes/ModeRideTest.h"
#include "scoring/EarlierRun.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble {

namespace {

/// A whole run of the game, with a ride that finishes the second mission. That pays 100 blueprints.
class RunWithBlueprints final : public ModeRideTest {
public:
    void Play(const std::function<void()>& atGo) {
        Go();
        atGo();
        Score::Achieve(*ScoreType::FromName("vrumble.parked_car"), 5);
        Score::Achieve(ScoreType::Survive, 45);
        for (int crash = 0; crash < 3 && results == 0; ++crash) {
            Car().Crash(DamageSource::FromName("test"));
            StepSeconds(3);
        }
        StepSeconds(3);
        Scenes::CloseAll();
    }

    static std::int64_t SavedBlueprints() {
        const std::string text = SaveLoader::LoadText(Wealth::kFileName);
        const std::regex count(R"(lueprints": (\d+))");
        std::int64_t sum = 0;
        for (std::sregex_iterator found(text.begin(), text.end(), count); found != std::sregex_iterator(); ++found)
            sum += std::stoll((*found)[1]);
        return sum;
    }

private:
    void TestBody() override {}
};

volatile std::sig_atomic_t savesUntilKill = 0;

/// The system signals each file that is replaced in the data folder, before the game's next step.
void KillAfterSaves(int count) {
    savesUntilKill = count;
    std::signal(SIGIO, [](int) {
        savesUntilKill = savesUntilKill - 1;
        if (savesUntilKill == 0) ::_exit(0);
    });
    const int folder = ::open(Files::DataFolder().c_str(), O_RDONLY | O_DIRECTORY);
    ASSERT_EQ(::fcntl(folder, F_NOTIFY, DN_RENAME | DN_MULTISHOT), 0);
}

TEST(LongKilledRideTest, MissionPaysExactlyOnceWhereverTheGameIsKilled) {
    const std::filesystem::path folder = Files::DataFolder(), survived = folder / "survived";
    int saves = 0;
    while (!std::filesystem::exists(survived) && !HasFailure()) {
        SCOPED_TRACE("killed after save " + std::to_string(++saves));
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        PlayAndKill([&] {
            MissionUserData::Save(MissionUserData(SplitedInt32(1)));
            RunWithBlueprints().Play([&] { KillAfterSaves(saves); });
            std::signal(SIGIO, SIG_IGN);
            Files::Write(survived, "");
        });
        PlayAndKill([] {
            RunWithBlueprints().Play([] {});
            EXPECT_EQ(MissionController::CurrentMission().Number(), 2);
            EXPECT_EQ(RunWithBlueprints::SavedBlueprints(), 100);
        });
    }
    std::printf("killed after each of %d saves\n", saves - 1);
    EXPECT_GT(saves, 3);
}

}  // namespace

}  // namespace Vrumble
