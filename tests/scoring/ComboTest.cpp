/*
 * Checks how points in quick succession raise the combo level, how the level ends and how
 * collected points bring powerups. The fixture sets up a ride with a fake car and records every
 * gain that Score reports, so tests see amounts after multiplication. VrumbleComboProvider drives
 * the level as time is stepped, while VrumblePointsProgress turns points into powerups, which are
 * counted from the record of service calls.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "SetFields.h"
#include "combat/powerups/Powerup.h"
#include "core/storage/SaveLoader.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "ride/GameMode.h"
#include "scoring/FakeCar.h"
#include "scoring/combo/VrumbleCombo.h"
#include "scoring/combo/VrumbleComboProvider.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/ride/hud/VrumblePointsProgress.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;
using testing::ElementsAre;

namespace {

class ComboTest : public GameTest {
protected:
    ComboTest() {
        Scenes::Create("ride");
        mode.Init();
        Score::OnIncreasedAtPosition()
            .Subscribe([this](Vector3, const ScoreType&, std::uint32_t gain) { gains.push_back(gain); })
            .KeepForever();
    }

    GameMode::None mode;
    FakeCar car;
    std::vector<std::int64_t> gains;
};

/// Another powerup, so that there is more than one to choose from.
class Bang final : public Powerup {
    REFLECT_CLASS(Bang, BASES(Powerup))
public:
    float Duration() const override { return 0; }
};

// Powerups are counted by the text that each leaves in the call record. A missing file counts as
// none, and each search starts one character after the last hit, so the loop ends.
int CountPowerups() {
    const std::string calls = Files::Read(Services::CallRecord::File()).value_or("");
    int count = 0;
    for (auto at = calls.find("vrumble point level"); at != std::string::npos;
         at = calls.find("vrumble point level", at + 1))
        ++count;
    return count;
}

}  // namespace

TEST_F(ComboTest, PointsThatFollowEachOtherAreWorthMoreAndMore) {
    SetFields(VrumbleComboSettings::Current(), R"({ "comboTimeout": 5, "combos": [] })");  // the built-in levels
    RectTransform* hud = RectTransform::Create("HUD");
    auto* provider = hud->Owner().Add<VrumbleComboProvider>();
    provider->InitArea(*hud);
    mode.Start();
    for (int i = 0; i < 10; ++i) {
        Score::GainComboAffectedVrumblePoints("prop", 10, Vector3(), false);
        StepSeconds(1);
    }
    // The first six gains are all reported as 30. From the seventh on, that amount is multiplied
    // by 2, 3, 4 and 5, the last being the level checked below.
    EXPECT_THAT(gains, ElementsAre(30, 30, 30, 30, 30, 30, 60, 90, 120, 150));
    EXPECT_EQ(hud->Children().size(), 2u) << "a text lives for a good second, then it is used again";

    Time::SetScale(0);
    StepSeconds(9);
    EXPECT_EQ(VrumbleCombo::Level(), 5) << "a pause doesn't end the combo";
    Time::SetScale(1);
    // One second was already stepped after the last gain, so 4.1 more pass the timeout of 5 s. The
    // 9 s at time scale 0 don't count.
    StepSeconds(4.1);
    EXPECT_EQ(VrumbleCombo::Level(), 0);

    for (int i = 0; i < 4; ++i) Score::GainVrumblePoints("prop", 1, Vector3(), false);
    EXPECT_EQ(VrumbleCombo::Level(), 1);
    Money::Put(WealthType::Bonus::VrumbleBooster_x2.FullName(), 2);
    Score::GainVrumblePoints("prop", 5, Vector3(), false);
    EXPECT_EQ(provider->BonusVrumblePoints().CurrentValue(), 2);
    // The timeout hasn't run out here; it is the end of the provider that brings the level back to
    // 0.
    Destroy(provider);
    Step();
    EXPECT_EQ(VrumbleCombo::Level(), 0);
}

TEST_F(ComboTest, ALevelBeyondTheLastIsTheLast) {
    int changes = 0;
    VrumbleCombo::LevelChanged().Subscribe([&] { ++changes; }).KeepForever();
    for (const int level : {-1, 9, 5, -1}) VrumbleCombo::SetLevel(level);
    EXPECT_EQ(VrumbleCombo::Level(), 5);
    // Four calls give one change, so setting the level that is already there raises no event, and
    // the final -1 doesn't bring the level down.
    EXPECT_EQ(changes, 1);
}

TEST_F(ComboTest, FullBarsBringPowerups) {
    const PowerupRegistration<Bang> registration;
    SceneObject::Create("Bar")->Add<VrumblePointsProgress>();
    mode.Start();
    mode.Start();  // again, after a revival
    std::vector<int> counts;
    // The points add up to 323, 324, 1000, 1001 and 1002. The 324th brings the first powerup. The
    // gain of 676 brings just one more, however many bars it fills, and the single point after it
    // brings the third.
    for (const int points : {323, 1, 676, 1, 1}) {
        Score::GainVrumblePoints("prop", points, Vector3(), false);
        counts.push_back(CountPowerups());
    }
    EXPECT_THAT(counts, ElementsAre(0, 1, 2, 3, 3)) << "one for each gain";
}
