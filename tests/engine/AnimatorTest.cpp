/*
 * Checks the animator with clips and controllers that the tests write as files. Make builds a box
 * with a body and a lid, loads the controller "Box" and notes the name of each state that is
 * entered; that file has to be written before. Stepping the time then drives the states, whose
 * clips move the lid, colour its light and call Ring on the gong, and the tests read these objects
 * back. The last test skips the playing and looks at what the resource check says about faulty
 * files.
 */
#include "engine/animation/Animator.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ResourceCheck.h"
#include "engine/base/Error.h"
#include "engine/graphics/Light.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Gong final : public Component {
    // Listing Ring under CALLS lets a clip call it by its name, as the "calls" in the clips do.
    REFLECT_CLASS(Gong, BASES(Component) CALLS(Ring))
public:
    void Ring(int times) { rung.push_back(times); }
    std::vector<int> rung;
};

/// Clips and controllers are files, so the tests write them.
class AnimatorTest : public GameTest {
protected:
    AnimatorTest() {
        Scenes::Create("Test");
        Assets::SetRoot(folder.path);
    }

    void Write(const char* file, const char* text) { Files::Write(folder / file, text); }

    Animator* Make() {
        SceneObject* box = SceneObject::Create("Box");
        // The gong sits beside the animator, where calls of a clip arrive. The lid is two levels
        // down, so tracks have to find it below the animator's own object.
        gong = box->Add<Gong>();
        SceneObject* body = SceneObject::Create("Body", &box->GetTransform());
        lid = &SceneObject::Create("Lid", &body->GetTransform())->GetTransform();
        lamp = lid->Owner().Add<Light>();
        auto* animator = box->Add<Animator>();
        animator->SetController(Assets::Load<AnimatorController>("Box"));
        animator->StateChanged()
            .Subscribe([this, animator](int layer) { changes.push_back(Name(*animator, layer)); })
            .KeepForever();
        return animator;
    }

    // States are known by the hash of layer and state name. The controllers here give their layer
    // no name, and it goes by "Base". A state outside this list gives "?".
    static std::string Name(const Animator& animator, int layer = 0) {
        for (const char* state : {"Closed", "Opening", "Open"})
            if (animator.CurrentState(layer).fullPathHash == Animator::HashOf(std::string("Base.") + state))
                return state;
        return "?";
    }

    TemporaryFolder folder;
    Gong* gong = nullptr;
    Transform* lid = nullptr;
    Light* lamp = nullptr;
    std::vector<std::string> changes;
};

TEST_F(AnimatorTest, ComponentsNoticeWhatClipsChange) {
    Write("Box.animator", R"({ "layers": [{ "states": [{ "name": "Closed", "clip": "@Ghost" }] }] })");
    Write("Ghost.animation", R"({ "tracks": [
        { "change": "Transform.localScale", "keys": [[0, [1, 1, 1]], [0.1, [2, 2, 2]]] },
        { "change": "BoxCollider.isTrigger", "keys": [[0, false], [0.1, true]], "ease": "Step" }] })");
    SceneObject& box = Make()->Owner();
    // Added after the animator got its controller, and still the track for its trigger flag finds
    // it.
    box.Add<BoxCollider>();
    const auto blocks = [] {
        return Physics::CastLine({-5, 0, 0}, {5, 0, 0}, AllLayers, Triggers::Ignored).has_value();
    };
    // Both questions are asked before the clip has run too, so an answer kept from then would show
    // up as wrong below. As a trigger the collider is ignored by the line, and the scale doubles
    // the distance.
    ASSERT_TRUE(blocks());
    ASSERT_EQ(box.GetTransform().ToWorld({1, 0, 0}), Vector3(1, 0, 0));
    StepSeconds(0.2);
    EXPECT_FALSE(blocks());
    EXPECT_EQ(box.GetTransform().ToWorld({1, 0, 0}), Vector3(2, 0, 0));
}

// "Opening" names no condition for its next state, so it goes on when its clip ends. "Open" needs
// both conditions, and "after" counts rounds of its clip: 2 rounds of 0.5 seconds.
constexpr const char* Box = R"({
    "triggers": ["open"], "booleans": { "stays": true }, "numbers": { "heat": 0 },
    "layers": [{ "states": [
        { "name": "Closed", "next": [{ "to": "Opening", "when": ["open"] }] },
        { "name": "Opening", "clip": "@Opening", "next": [{ "to": "Open" }] },
        { "name": "Open", "clip": "@Shining",
          "next": [{ "to": "Closed", "when": ["!stays", "heat > 3"], "after": 2 }] } ] }] })";
// The last key at 1 makes the clip one second long. The calls stand in the wrong order on purpose
// of the check: they have to ring by time, 1 and then 3. The tracks name the lid both by its bare
// name and by its path.
constexpr const char* Opening = R"({
    "tracks": [{ "change": "Lid:rotation", "keys": [[0, [0, 0, 0]], [1, [-90, 0, 0]]], "ease": "Linear" },
               { "change": "Body/Lid:Light.color", "keys": [[0, "#000000"], [1, "#FF0000"]], "ease": "Linear" }],
    "calls": [{ "at": 1, "call": "Ring", "argument": 3 }, { "at": 0, "call": "Ring", "argument": 1 }] })";
// A round lasts until the last key at 0.5, so the call at 0.25 comes at 0.25, 0.75 and so on.
constexpr const char* Shining = R"({
    "loops": true, "tracks": [{ "change": "Lid:Light.intensity", "keys": [[0, 0], [0.5, 2]], "ease": "Step" }],
    "calls": [{ "at": 0.25, "call": "Ring", "argument": 7 }] })";

TEST_F(AnimatorTest, GoesFromStateToState) {
    Write("Box.animator", Box);
    Write("Opening.animation", Opening);
    Write("Shining.animation", Shining);
    Animator* animator = Make();
    EXPECT_EQ(Name(*animator), "Closed") << "known before its first frame";
    StepSeconds(2);
    EXPECT_THAT(changes, ElementsAre());

    animator->SetTrigger("open");
    // The frame that takes the trigger enters the state at its very beginning: half a second later
    // exactly half of the clip is over, with the lid at -45 degrees and red at 0.5.
    Step();
    EXPECT_THAT(changes, ElementsAre("Opening"));
    StepSeconds(0.5);
    EXPECT_NEAR(animator->CurrentState().normalizedTime, 0.5f, 1e-4f);
    EXPECT_EQ(lid->LocalRotation(), Quaternion::Euler(-45, 0, 0));
    EXPECT_NEAR(lamp->GetColor().r, 0.5f, 1e-4f);
    // With the scale at 0 a second of steps moves no game time, so the clip must stand where it
    // was.
    Time::SetScale(0);
    StepSeconds(1);
    Time::SetScale(1);
    EXPECT_NEAR(animator->CurrentState().normalizedTime, 0.5f, 1e-4f) << "game time stood still";

    // 1.1 seconds after the start of "Opening" the clip has ended, and "Open" is 0.1 seconds old.
    // The lid must show the last key even though a frame may step past it.
    StepSeconds(0.6);
    EXPECT_THAT(changes, ElementsAre("Opening", "Open"));
    EXPECT_EQ(lid->LocalRotation(), Quaternion::Euler(-90, 0, 0)) << "the last key was reached";
    EXPECT_THAT(gong->rung, ElementsAre(1, 3));

    gong->rung.clear();
    animator->SetBool("stays", false);
    animator->SetFloat("heat", 4);
    // "Open" is now 0.9 seconds old, short of its two rounds of 0.5, though both conditions hold
    // already. The next 0.2 seconds take it past 1.
    StepSeconds(0.8);
    EXPECT_THAT(changes, ElementsAre("Opening", "Open")) << "two rounds aren't over yet";
    StepSeconds(0.2);
    EXPECT_THAT(changes, ElementsAre("Opening", "Open", "Closed"));
    EXPECT_THAT(gong->rung, ElementsAre(7, 7)) << "once in each round";
    StepSeconds(1);
    EXPECT_EQ(Name(*animator), "Closed") << "the trigger was used up";
}

TEST_F(AnimatorTest, ASleepingObjectBeginsAnewAndADisabledAnimatorGoesOn) {
    Write("Box.animator", Box);
    Write("Opening.animation", Opening);
    Write("Shining.animation", Shining);
    Animator* animator = Make();
    animator->SetTrigger("open");
    StepSeconds(0.5);
    animator->SetEnabled(false);
    // Long enough to finish "Opening" if the disabled animator still counted time.
    StepSeconds(1);
    EXPECT_EQ(Name(*animator), "Opening");
    animator->SetEnabled(true);
    Step();
    EXPECT_EQ(Name(*animator), "Opening");
    // Switching the object off and on starts the controller from its first state. The trigger was
    // spent before, so it stays there.
    animator->Owner().SetActive(false);
    animator->Owner().SetActive(true);
    Step();
    EXPECT_EQ(Name(*animator), "Closed");
}

TEST_F(AnimatorTest, ACallMayEndTheAnimatedObject) {
    // Without tracks there are no keys to give a length, so the clip states it. Both calls are due
    // at the same moment, and the first one deactivates the object: Destroy must still be carried
    // out.
    Write("Burst.animation", R"({ "length": 0.5, "calls": [{ "at": 0.5, "call": "SetActive", "argument": false },
                                                           { "at": 0.5, "call": "Destroy" }] })");
    Write("Burst.json", R"({ "components": [{ "type": "Animator", "clip": "@Burst" }] })");
    // A handle turns false when its object is destroyed, whereas a plain pointer would dangle at
    // the last check.
    const Handle<SceneObject> burst = Instantiate(*Assets::Load<SceneObject>("Burst"));
    StepSeconds(0.4);
    EXPECT_TRUE(burst->IsActive());
    StepSeconds(0.2);
    EXPECT_FALSE(burst);
}

TEST_F(AnimatorTest, ValuesGlideIntoTheNewState) {
    Write("Far.animation", R"({ "length": 9, "tracks": [{ "change": "position", "keys": [[0, [10, 0, 0]]] }] })");
    Write("Slide.animator", R"({ "layers": [{ "states": [{ "name": "Here", "next": [{ "to": "There", "blend": 1 }] },
                                                         { "name": "There", "clip": "@Far" }] }] })");
    auto* animator = SceneObject::Create("Slider")->Add<Animator>();
    animator->SetController(Assets::Load<AnimatorController>("Slide"));
    StepSeconds(1.5);
    // "Here" has no clip, and the numbers fit a stay of one second followed by a blend of one
    // second: at 1.5 the value is halfway from 0 to 10. The tolerance leaves room for the length
    // of a frame. At 2.2 the blend is over and the value is exact.
    EXPECT_NEAR(animator->GetTransform().Position().x, 5, 0.5f);
    StepSeconds(0.7);
    EXPECT_FLOAT_EQ(animator->GetTransform().Position().x, 10);
}

TEST_F(AnimatorTest, RefusesWhatCanNotWork) {
    // Each file has a single fault: an unknown property, an unknown field, a value of the wrong
    // shape, keys out of order, a clip without any length, a missing target state and an
    // undeclared parameter.
    const struct {
        const char* file;
        const char* text;
        const char* complaint;
    } cases[] = {
        {"A.animation", R"({ "tracks": [{ "change": "colour", "keys": [[0, 1]] }] })", "position, rotation, scale"},
        {"A.animation", R"({ "tracks": [{ "change": "Light.size", "keys": [[0, 1]] }] })", "has no field 'size'"},
        {"A.animation", R"({ "tracks": [{ "change": "position", "keys": [[0, 1]] }] })", "expected an object"},
        {"A.animation", R"({ "tracks": [{ "change": "active", "keys": [[1, true], [0, true]] }] })", "later"},
        {"A.animation", R"({})", "length"},
        {"B.animator", R"({ "layers": [{ "states": [{ "name": "A", "next": [{ "to": "B" }] }] }] })", "no state 'B'"},
        {"B.animator", R"({ "layers": [{ "states": [{ "name": "A", "next": [{ "to": "A", "when": ["x > 1"] }] }] }] })",
         "needs 'x'"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        // A new folder for each case keeps the faulty files of earlier cases out of the check.
        const TemporaryFolder alone;
        Files::Write(alone / each.file, each.text);
        Assets::SetRoot(alone.path);
        // Exactly one complaint is expected, and it has to name both the file and the reason, so a
        // follow-up error from the same fault would fail the test.
        EXPECT_THAT(CheckResources(), ElementsAre(AllOf(HasSubstr(each.file), HasSubstr(each.complaint))));
    }
}

}  // namespace
