/*
 * Opens the developer scenes, steps them frame by frame or by seconds, and compares what they show
 * and write. The map builder is followed from its gradual filling with previews to a tap on a
 * cell; the script scene is checked for its measurements and for the path taken through a
 * behaviour tree. The written text is read from lines, which has to be cleared before an exact
 * comparison.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "SetFields.h"
#include "devtools/mapbuilder/EmptyCell.h"
#include "devtools/mapbuilder/PreviewIcon.h"
#include "devtools/mapbuilder/UIController.h"
#include "devtools/scripts/SetActiveVSInstantieteTest.h"
#include "devtools/scripts/TestBehaviourTree.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/math/Vector3.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "legacy/DeveloperSceneTest.h"

namespace Vrumble {

namespace {

class ToolScenes : public DeveloperSceneTest {};

TEST_F(ToolScenes, TheMapBuilderShowsOneMoreSectorInEachFrameAndHearsAPressOnItsCell) {
    Open("Map Builder");
    const std::size_t sectors = Assets::LoadAll<SceneObject>("Prefabs/Sectors/Downtown").size();
    const auto shown = [] { return Scenes::FindAll<PreviewIcon>().size(); };
    // Opening the scene may already have shown some previews, so the growth is counted from here.
    const std::size_t first = shown();
    Step(3);
    EXPECT_EQ(shown(), first + 3);
    // Together with the three steps before, these are more frames than there are sectors, so the
    // count also has to stop at the last one.
    Step(int(sectors));
    EXPECT_EQ(shown(), sectors);
    EXPECT_THAT(Scenes::FindFirst<UIController>()->FolderNames(), testing::Contains("Prefabs"));

    InputQueue::PressKey(Key::A);
    Step(4);
    InputQueue::ReleaseKey(Key::A);
    const Vector3 cell = Camera::Main()->ToScreen(Scenes::FindFirst<EmptyCell>()->GetTransform().Position());
    InputQueue::Tap({cell.x, cell.y});
    Step(3);
    EXPECT_THAT(lines, testing::Contains("Open catalogue!"));
}

TEST_F(ToolScenes, TheScriptsWriteWhatTheyMeasureAndWhatEachNodeDoes) {
    Open("Test Scripts");
    EXPECT_EQ(Scenes::FindFirst<SetActiveVSInstantieteTest>()->GetTransform().Children().size(), 100u);
    EXPECT_THAT(lines, testing::Contains(testing::StartsWith("SetActive(true) - time ")));

    lines.clear();
    StepSeconds(2);
    EXPECT_THAT(lines, testing::ElementsAre("TICK", "FIRST DO! => status: Success", "Condition => True",
                                            "SECOND DO! => status: Success", "End!"));
    // With the condition false the run ends there: neither the second action nor "End!" may be
    // written.
    SetFields(*Scenes::FindFirst<TestBehaviourTree>(), R"({"_condition": false})");
    lines.clear();
    StepSeconds(2.02);
    EXPECT_THAT(lines, testing::ElementsAre("TICK", "FIRST DO! => status: Success", "Condition => False"));
}

}  // namespace

}  // namespace Vrumble
