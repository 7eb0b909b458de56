/*
 * Checks the parts that trade picture quality for speed: the governor of render scale and shadows,
 * the frame rate display with its record, the quality level of the menu, and the physics step.
 * Frame times are made up: a case sets the latest FrameTiming or the length of a step, lets frames
 * pass, and reads the result from the painter's quality, the display's record or the quality
 * level. The quality is global, so it carries over from one governor to the next within a case.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/performance/FPSDisplay.h"
#include "app/performance/FPSSetter.h"
#include "app/performance/Performancer.h"
#include "app/performance/QualityOverrider.h"
#include "core/storage/CustomPrefs.h"
#include "engine/graphics/FrameTiming.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/platform/Application.h"
#include "engine/platform/Files.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"

using namespace Vrumble;

namespace {

class PerformanceTest : public GameTest {
protected:
    // Opens a scene for the objects that the cases create.
    PerformanceTest() { Scenes::Create("Test"); }

    static void WriteRecord(const char* json) { Files::Write(Files::DataFolder() / FPSDisplay::FileName, json); }
    static ShadowQuality& Shadows() { return Painter::Quality().shadows; }
};

TEST_F(PerformanceTest, ShadowsStartOnUnlessTheRecordIsSlow) {
    // The last value is as slow as in the next case, 30, but the record holds two iterations and
    // not three.
    WriteRecord(R"({"time":60,"lastValue":30,"iterations":2})");
    SceneObject::Create("Governor")->Add<Performancer>();
    Step();
    EXPECT_EQ(Shadows(), ShadowQuality::Hard) << "two entries say little";
}

TEST_F(PerformanceTest, ShadowsStartOffWithASlowRecord) {
    WriteRecord(R"({"time":90,"lastValue":30,"iterations":3})");
    // Ten frames with these times must not bring the shadows back.
    FrameTiming::SetLatest({20, 10});
    SceneObject::Create("Governor")->Add<Performancer>();
    Step(10);
    EXPECT_EQ(Shadows(), ShadowQuality::Off);
}

TEST_F(PerformanceTest, TheGovernorFollowsTheFrameTimes) {
    SceneObject::Create("Governor")->Add<Performancer>();
    // The rows build on each other. From 20 to 30 milliseconds the scale stays at 0.4 and the
    // shadows go instead; on the way back the scale rises first, to 0.64, and the shadows return
    // with 0.8.
    const struct {
        FrameTiming timing;
        float scale;
        ShadowQuality shadows;
    } steps[] = {
        {{4, 8}, 1, ShadowQuality::Hard},     {{20, 20}, 0.4f, ShadowQuality::Hard},
        {{30, 30}, 0.4f, ShadowQuality::Off}, {{10, 15}, 0.64f, ShadowQuality::Off},
        {{8, 12}, 0.8f, ShadowQuality::Hard}, {{1, 1}, 1, ShadowQuality::Hard},
    };
    Step(3);
    for (const auto& step : steps) {
        // The sums 12, 40, 60, 25, 20 and 2 differ, so they name the row.
        SCOPED_TRACE(step.timing.cpu + step.timing.gpu);
        FrameTiming::SetLatest(step.timing);
        StepSeconds(2);
        EXPECT_FLOAT_EQ(Painter::Quality().renderScale, step.scale);
        EXPECT_EQ(Shadows(), step.shadows);
    }
    FrameTiming::SetLatest({20, 20});
    // Going down needs two frames at most.
    Step(2);
    EXPECT_FLOAT_EQ(Painter::Quality().renderScale, 0.4f);
    FrameTiming::SetLatest({4, 4});
    // At 60 frames a second, 14 frames are 0.23 seconds and 17 are 0.28, on either side of the
    // quarter.
    Step(14);
    EXPECT_FLOAT_EQ(Painter::Quality().renderScale, 0.4f) << "a quarter of a second has to pass";
    Step(3);
    EXPECT_FLOAT_EQ(Painter::Quality().renderScale, 1);
}

TEST_F(PerformanceTest, ThePictureSettlesOnAWeakDevice) {
    // A reference, so it follows the governor; the copy taken in each frame below shows whether
    // something changed.
    const PictureQuality& quality = Painter::Quality();
    // What a frame costs the graphics card at full size, and its shadows at any, in milliseconds.
    const auto countChanges = [&](double whole, double shadows, double seconds) {
        int changes = 0;
        for (int frame = 0; frame < seconds * 60; ++frame) {
            const PictureQuality before = quality;
            // Makes the cost depend on what the governor last chose, so a poor rule would swing to
            // and fro. With whole at 30, scale 0.4 and shadows at 5, the frame takes 30 * 0.16 + 5
            // = 9.8 milliseconds.
            FrameTiming::SetLatest({4, whole * before.renderScale * before.renderScale +
                                           (before.shadows == ShadowQuality::Off ? 0 : shadows)});
            Step();
            changes += quality.renderScale != before.renderScale || quality.shadows != before.shadows;
        }
        return changes;
    };
    for (const double shadows : {5, 60}) {
        SCOPED_TRACE(shadows);
        auto* governor = SceneObject::Create("Governor")->Add<Performancer>();
        // It has 30 seconds to find its settings, and may not touch them in the 50 after that.
        EXPECT_GT(countChanges(30, shadows, 30), 0);
        EXPECT_EQ(countChanges(30, shadows, 50), 0);
        EXPECT_GT(countChanges(5, 1, 60), 0) << "nothing holds it back any more";
        EXPECT_EQ(quality.renderScale, 1);
        EXPECT_EQ(quality.shadows, ShadowQuality::Hard);
        // Otherwise this governor would still rule when the next round creates its own.
        DestroyNow(&governor->Owner());
    }
}

TEST_F(PerformanceTest, OneGovernorRulesAtATime) {
    auto* first = SceneObject::Create("Governor of the loading scene")->Add<Performancer>();
    FrameTiming::SetLatest({20, 20});
    StepSeconds(1);
    SceneObject::Create("Governor of the ride")->Add<Performancer>();  // it has measured nothing yet
    for (int frame = 0; frame < 10; ++frame) {
        Step();
        ASSERT_FLOAT_EQ(Painter::Quality().renderScale, 0.4f) << frame;
    }

    DestroyNow(&first->Owner());
    FrameTiming::SetLatest({4, 4});
    StepSeconds(1);
    EXPECT_FLOAT_EQ(Painter::Quality().renderScale, 1) << "the other one has taken over";
}

TEST_F(PerformanceTest, TheDisplayKeepsAnAverage) {
    RectTransform* place = RectTransform::Create("FPS");
    auto* text = place->Owner().Add<Text>();
    place->Owner().Add<FPSDisplay>();
    // Losing the focus makes the display report, but without measured frames there is nothing to
    // add.
    Application::FocusChanged().RaiseGuarded(false);
    EXPECT_EQ(FPSDisplay::TotalFPSInfo().Iterations(), 0u) << "nothing was measured yet";
    Step(100, 1.0 / 50);
    EXPECT_EQ(text->GetText(), "FPS 50");
    Application::FocusChanged().RaiseGuarded(false);
    Step(100, 1.0 / 25);
    DestroyNow(&place->Owner());
    // The display is gone, so this must not bring the record to a third report.
    Application::FocusChanged().RaiseGuarded(false);

    const auto record = PlainJson::Read<Utils::TimeHolder>(*Files::Read(Files::DataFolder() / FPSDisplay::FileName));
    EXPECT_EQ(record.Iterations(), 2u);
    // Together, 200 frames took 2 + 4 = 6 seconds, about 33 a second; the second stretch alone
    // would give 25.
    EXPECT_LT(record.LastValue(), 40) << "the second report holds the first one's frames, too";
    EXPECT_GT(record.LastValue(), 30);
}

TEST_F(PerformanceTest, TheMenuIsOneLevelRicher) {
    const int usual = QualityLevels::Current();
    // With no level above the usual one, the case could show nothing.
    ASSERT_LT(usual + 1, QualityLevels::Count());
    QualityOverrider::OnMainMenuLoaded();
    // A repeated call must not raise the level again.
    QualityOverrider::OnMainMenuLoaded();
    EXPECT_EQ(QualityLevels::Current(), usual + 1);
    Scenes::CloseAll();
    EXPECT_EQ(QualityLevels::Current(), usual);

    Scenes::Create("Menu");
    QualityOverrider::OnMainMenuLoaded();
    // A level chosen by hand cancels the return to the usual one, so closing the scenes leaves it
    // at 0.
    EXPECT_TRUE(QualityOverrider::SetCustomLevel_IfDiffer(0));
    Scenes::CloseAll();
    EXPECT_EQ(QualityLevels::Current(), 0) << "somebody chose it";
}

TEST_F(PerformanceTest, PhysicsKeepsStepWithTheFrames) {
    // The step follows the frame rate within limits: 120 frames would give 1/120 but get 1/60, and
    // 5 would give 0.2 but get 0.1.
    const struct {
        int rate;
        float step;
    } cases[] = {{30, 1 / 30.f}, {120, 1 / 60.f}, {5, 0.1f}};
    auto* setter = SceneObject::Create("Setter")->Add<FPSSetter>();
    for (const auto& each : cases) {
        setter->SetTargetFrameRate(each.rate);
        FPSSetter::Apply();
        EXPECT_FLOAT_EQ(Time::PhysicsStep(), each.step);
    }
    DestroyNow(&setter->Owner());
    Time::SetPhysicsStep(0.02f);
    // Without a setter, Apply leaves the step as it is.
    FPSSetter::Apply();
    EXPECT_FLOAT_EQ(Time::PhysicsStep(), 0.02f);
}

}  // namespace
