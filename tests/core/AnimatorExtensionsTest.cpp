/*
 * Checks, in simulated time, when streams over an animator's states fire and how a parameter is
 * set from text. The fixture writes a controller and a template into a temporary folder, makes
 * that folder the asset root and drives one animator with it. Observers append to shared notes, so
 * a test can compare the order of action, value and completion after stepping the clock.
 */
#include "core/animation/AnimatorExtensions.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "core/animation/AnimatorParamsExtensions.h"
#include "engine/assets/Assets.h"
#include "engine/types/Json.h"

using namespace Vrumble;
using namespace Vrumble::AnimatorExtensions;

namespace {

class AnimatorExtensionsTest : public GameTest {
protected:
    AnimatorExtensionsTest() {
        Scenes::Create("Test");
        // Waiting is left only on the dropped trigger, while Falling moves on to Lying by itself
        // after about a second.
        Files::Write(folder / "Box.animator", R"({ "triggers": ["dropped"], "numbers": { "size": 1 }, "layers": [{
            "states": [{ "name": "Waiting", "next": [{ "to": "Falling", "when": ["dropped"] }] },
                       { "name": "Falling", "next": [{ "to": "Lying" }] }, { "name": "Lying" }] }] })");
        Files::Write(folder / "Thing.json", R"({ "components": [
            { "type": "Animator", "controller": "@Box" }, { "type": "AnimatorParamsExtensions", "animator": "#:Animator" }] })");
        Assets::SetRoot(folder.path);
        animator = SceneObject::Create("Box")->Add<Animator>();
        animator->SetController(Assets::Load<AnimatorController>("Box"));
    }

    // A value leaves the bare name and completion the name followed by "over", which keeps the two
    // apart in the notes.
    Observer<Unit> Noting(std::string name) {
        return {[this, name](Unit) { notes.push_back(name); }, {}, [this, name] { notes.push_back(name + " over"); }};
    }

    TemporaryFolder folder;
    Handle<Animator> animator;
    std::vector<std::string> notes;
};

TEST_F(AnimatorExtensionsTest, WaitsForTheStateAfterTheNext) {
    DoOnNextAnimation(*animator, [this] { notes.push_back("end"); }).Subscribe(Noting("next")).KeepForever();
    // Nobody subscribes to this stream, so its action must not run; the exact list at the end
    // would show it.
    const Stream<Unit> unheard = DoOnNextAnimation(*animator, [this] { notes.push_back("unheard"); });
    StepSeconds(2);
    animator->SetTrigger("dropped");
    StepSeconds(0.9);
    EXPECT_THAT(notes, testing::IsEmpty()) << "it is only falling";
    StepSeconds(0.2);
    EXPECT_THAT(notes, testing::ElementsAre("end", "next", "next over"));
}

TEST_F(AnimatorExtensionsTest, WaitsForTheEndOfAClip) {
    DoOnEndAnimation(*animator).Subscribe(Noting("end")).KeepForever();
    StepSeconds(0.9);
    EXPECT_THAT(notes, testing::IsEmpty());
    StepSeconds(0.2);
    EXPECT_THAT(notes, testing::ElementsAre("end", "end over"));
}

TEST_F(AnimatorExtensionsTest, AnAnimatorThatIsGoneEndsNothing) {
    // The animator goes before its clip ends, so the stream completes without a value and the
    // action is not called.
    DoOnEndAnimation(*animator, [this] { notes.push_back("called"); }).Subscribe(Noting("end")).KeepForever();
    Step(3);
    DestroyNow(&animator->Owner());
    StepSeconds(2);
    EXPECT_THAT(notes, testing::ElementsAre("end over"));
}

TEST_F(AnimatorExtensionsTest, SetsANumberFromAText) {
    auto* parameters = Instantiate(*Assets::Load<AnimatorParamsExtensions>("Thing"));
    const auto* driven = parameters->Get<Animator>();
    parameters->SetFloat("size 2.5");
    EXPECT_EQ(driven->GetFloat("size"), 2.5f);
    // Each of these texts lacks a readable number, so the 2.5 set before has to stay.
    for (const char* other : {"size", "size big", ""}) parameters->SetFloat(other);
    EXPECT_EQ(driven->GetFloat("size"), 2.5f);
}

}  // namespace
