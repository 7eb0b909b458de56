/*
 * Checks that rising points pass beside a bar in the middle of the screen. A short and a long text
 * start from three places each, and every run is followed frame by frame until the text switches
 * itself off.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "core/graphics/RideCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiTest.h"
#include "ui/framework/texts/EmergingText.h"

namespace Vrumble {
namespace {

using EmergingTextTest = UiTest;

TEST_F(EmergingTextTest, PointsRiseBesideTheHealthBar) {
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(11);
    camera->GetTransform().SetPosition({0, 0, -20});
    RideCamera::SetCurrent(camera);
    EmergingText::KeepClearOf(SceneObject::Create("Bar")->GetTransform());  // in the middle of the screen

    EmergingText& points = *Instantiate(*EmergingText::LoadFromResources(), &canvas);
    const RectTransform& rect = *RectTransform::From(&points.GetTransform());
    for (const char* words : {"+5", "+12000"}) {
        for (const float x : {-1.f, 0.f, 2.f}) {
            points.Init(words, Color::White());
            points.RiseFrom(Vector3(x, -2, 0), 1);
            int framesLevelWithBar = 0;
            for (; points.Owner().IsActive(); Step()) {
                // Only frames within 32 units of the bar's height matter; above and below it the
                // text may be anywhere.
                if (std::abs(rect.AnchoredPosition().y) > 32) continue;
                ++framesLevelWithBar;
                // Half the text as drawn, scale included. With a half width of 50, the middle must
                // be over 110 units away.
                const float halfText = points.Get<Text>()->TextWidth() / 2 * rect.LocalScale().x;
                ASSERT_GT(std::abs(rect.AnchoredPosition().x) - halfText, 60) << words << " from " << x;
            }
            // Fails a run in which the text never came level with the bar and nothing was checked.
            EXPECT_GT(framesLevelWithBar, 0);
        }
    }
}

}  // namespace
}  // namespace Vrumble
