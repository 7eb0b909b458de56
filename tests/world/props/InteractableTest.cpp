/*
 * Lets a crate, a police car and the player touch props described in JSON, and reads the reaction
 * from the score of the current game. MakeProp wraps the fields under test in a trigger that
 * scores as a wrecked police car, and Touch from the base fixture brings a body to it. The score
 * runs on through a test, so cases that share one compare it before and after. Delayed reactions
 * need simulated time to pass before they are read.
 */
#include <gmock/gmock.h>

#include "engine/graphics/Shape.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "world/TouchTest.h"
#include "world/props/Interactable.h"
#include "world/props/debris/FlyingParts.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;

namespace {

class InteractableTest : public TouchTest {
protected:
    static std::int64_t Counted(const std::string& type) { return Score::CurrentGame().GetStats(type); }
    static std::int64_t Points() { return Score::CurrentGame().VrumblePoints(); }

    /// Reacts to whatever enters it, and counts that as a wrecked police car.
    Interactable& MakeProp(const std::string& fields, Vector3 position = {}) {
        // The fields are pasted behind a comma as the last members of the component, so there must
        // be at least one and no comma at the end.
        return *Make(R"({"name": "prop", "components": [{"type": "BoxCollider", "isTrigger": true},
            {"type": "Interactable", "onTrigger": true, "scoreEventType": "kill.cop_car", )" +
                         fields + "}]}",
                     position)
                    .Get<Interactable>();
    }
};

TEST_F(InteractableTest, APropFliesApartWhenACarThatIsSeenDrivesIntoIt) {
    const auto* bin = Assets::Load<SceneObject>("Prefabs/Props/Bin");
    const Handle<SceneObject> seen = Instantiate(*bin, Vector3(3, 0, 0));
    const Handle<SceneObject> unseen = Instantiate(*bin, Vector3(50, 0, 0));
    Step(2);
    // Neither is enough alone: the crate hits a prop that is seen, and the player one that isn't.
    Touch({3, 0, 0}, crate);
    Touch({50, 0, 0}, player);
    EXPECT_TRUE(seen && unseen);
    EXPECT_EQ(Points(), 0);

    // The speed gives the debris its direction, and the loss measured below can only come out of
    // it.
    player.SetVelocity({0, 0, 10});
    Touch({3, 0, 0}, player);
    EXPECT_FALSE(seen);
    EXPECT_EQ(Counted("vrumble.bin"), 1);
    EXPECT_GT(Points(), 0);
    EXPECT_LT(player.Velocity().z, 9.9f) << "the debris takes its part of the speed";

    // Searches anew at each call, because the debris drops out of the result when its time is
    // over.
    const auto parts = [] { return Scenes::FindAll<FlyingParts>(); };
    ASSERT_EQ(parts().size(), 1u);
    const Transform& debris = parts().front()->GetTransform();
    const Transform& part = *debris.Children().back();
    const Shape& look = *part.Owner().Get<Shape>();
    StepSeconds(3);
    EXPECT_GT(part.Position().z, 1) << "it flies the way the car went";
    // Half its height above y = 0, so its lower side touches the ground.
    EXPECT_NEAR(part.Position().y, look.GetBounds().size.y / 2, 0.01f) << "and lies on the ground";
    StepSeconds(1.1);
    EXPECT_TRUE(parts().empty()) << "after four seconds it waits for the next one";
    // The debris is kept, not destroyed, so its parts have to be back at their places in the mesh
    // and at full size before the next use. That is also why the references taken above can still
    // be read here.
    EXPECT_EQ(part.LocalPosition(), look.GetMesh()->FindPart(look.Part())->bounds.center);
    EXPECT_EQ(part.LocalScale(), Vector3(1, 1, 1));
}

TEST_F(InteractableTest, OffTheScreenItGivesPointsAndDoesntCount) {
    Interactable& prop = MakeProp(R"("vrumblePointsReward": 10, "once": true)", {50, 0, 0});
    const Handle<Interactable> handle = &prop;
    // Taken before the touch, because the component is gone afterwards while its object stays
    // under a new name.
    SceneObject& object = prop.Owner();
    Touch({50, 0, 0}, player);
    const std::int64_t points = Points();
    EXPECT_GT(points, 0);
    EXPECT_EQ(Counted("kill.cop_car"), 0);
    EXPECT_EQ(object.Name(), "prop(Clone) done");
    EXPECT_FALSE(handle);
    Touch({50, 0, 0}, player);
    EXPECT_EQ(Points(), points);
}

TEST_F(InteractableTest, DesignersChooseWhoMayHitIt) {
    const struct {
        const char* fields;
        bool crate, cop, player;
    } cases[] = {
        {R"("once": true)", false, true, true},
        {R"("once": true, "playerOnly": true)", false, false, true},
        {R"("once": true, "scoreAchievementType": "OnlyPlayer")", false, false, true},
        {R"("once": true, "playerOnly": true, "checkByName": true, "targetName": "crate")", true, false, false},
    };
    for (const auto& [fields, byCrate, byCop, byPlayer] : cases) {
        for (const auto& [body, counts] : {std::pair(&crate, byCrate), {&cop, byCop}, {&player, byPlayer}}) {
            SCOPED_TRACE(std::string(fields) + " " + body->Name());
            // Twelve combinations add to the same counter, so only the difference tells about this
            // one.
            const std::int64_t before = Counted("kill.cop_car");
            SceneObject& prop = MakeProp(fields).Owner();
            Touch({}, *body);
            EXPECT_EQ(Counted("kill.cop_car") - before, counts ? 1 : 0);
            // Otherwise the next body would meet this prop as well, since they all stand at the
            // origin.
            DestroyNow(&prop);
        }
    }
}

TEST_F(InteractableTest, ItsColoursChangeAndComeBack) {
    Interactable& prop = *Make(R"({"components": [{"type": "Shape"}, {"type": "Interactable", "materialChange": true,
        "renderer": "#:Shape", "materialProperties": [{"id": "_Color", "target": "#FF0000"}]}]})")
                              .Get<Interactable>();
    const Shape& look = *prop.Get<Shape>();
    prop.MaterialChange();
    // The JSON gives the Shape no material, so there has to be one after the change before its
    // colour can be read.
    ASSERT_TRUE(look.SharedMaterial());
    EXPECT_EQ(look.SharedMaterial()->GetColor(), Color(1, 0, 0));
    prop.MaterialReset();
    EXPECT_EQ(look.SharedMaterial()->GetColor(), Color::White());
}

TEST_F(InteractableTest, ATagIsEnoughForACollision) {
    Interactable& prop = *Make(R"({"components": [{"type": "BoxCollider"}, {"type": "Interactable",
        "onCollision": true, "scoreEventType": "kill.cop_car", "checkByTag": true, "tags": ["Ball"]}]})")
                              .Get<Interactable>();
    // This prop is solid, not a trigger, so the body is set against it from above instead of into
    // its middle.
    Touch({0, 0.9f, 0}, player);
    EXPECT_EQ(Counted("kill.cop_car"), 0);
    // The tag goes on each object that carries a collider, not only on the crate's root.
    for (BoxCollider* part : crate.Owner().GetAllInChildren<BoxCollider>()) part->Owner().SetTag("Ball");
    Touch({0, 0.9f, 0}, crate);
    EXPECT_EQ(Counted("kill.cop_car"), 1);
    EXPECT_EQ(prop.Activator(), nullptr) << "nobody asks who it was";
}

TEST_F(InteractableTest, OnceItIsDoneNoOtherHitIsLeft) {
    // Both touches fall within the one second of delay, so the second arrives while the first
    // reaction is still pending, and it has to be dropped.
    MakeProp(R"("invokeDelay": 1, "once": true)");
    Touch({}, player);
    Touch({}, cop);
    EXPECT_EQ(Counted("kill.cop_car"), 0);
    StepSeconds(2);
    EXPECT_EQ(Counted("kill.cop_car"), 1);

    MakeProp(R"("invokeDelay": 1)", {5, 0, 0});
    Touch({5, 0, 0}, player);
    Touch({5, 0, 0}, cop);
    StepSeconds(2);
    // At least 3: the one counted before and one for each of the two hits.
    EXPECT_GE(Counted("kill.cop_car"), 3) << "each hit has its own reaction";
}

TEST_F(InteractableTest, ALaterTouchDoesNotTakeThePlayersPointAway) {
    // The pending reaction has to remember who caused it. If the police car replaced the player
    // during the delay, OnlyPlayer would refuse the point and the count would stay 0.
    MakeProp(R"("invokeDelay": 1, "scoreAchievementType": "OnlyPlayer")");
    Touch({}, player);
    Touch({}, cop);
    StepSeconds(2);
    EXPECT_GE(Counted("kill.cop_car"), 1);
}

TEST_F(InteractableTest, ItWaitsForACodeOrACount) {
    Interactable& counter = MakeProp("\"once\": false");
    for (int i = 0; i < 6; ++i) {
        // Checked before each increase: the third one sets the prop off, and the fourth and fifth
        // add nothing.
        EXPECT_EQ(Counted("kill.cop_car"), i >= 3 ? 1 : 0);
        counter.IncreaseNumber();
    }
    // In "axabc" the x can't continue the code, so the input fails and starts afresh, and the
    // following abc opens the lock. With a maximum of 2, "ab" fails on its second letter although
    // it begins the code.
    const struct {
        const char *letters, *heard;  // + for the right code, - for a failure
        int maxLength;
    } cases[] = {{"abc", "ab+", 3}, {"axabc", "a-ab+", 3}, {"ab", "a-", 2}, {"abcc", "ab+-", 4}};
    for (const auto& [letters, expected, maxLength] : cases) {
        SCOPED_TRACE(letters);
        Interactable& lock = MakeProp(
            R"("targetText": "abc", "onFail": [{"target": "#", "call": "SetActive", "argument": false}], "maxLength": )" +
            std::to_string(maxLength));
        std::string heard;
        for (const char* letter = letters; *letter; ++letter) {
            const std::int64_t before = Counted("kill.cop_car");
            lock.InputText(std::string(1, *letter));
            // A failure is seen by the prop switching itself off through onFail, which is why it
            // is switched on again before the next letter.
            heard += Counted("kill.cop_car") > before ? '+' : lock.Owner().IsActive() ? *letter : '-';
            lock.Owner().SetActive(true);
        }
        EXPECT_EQ(heard, expected);
    }
}

}  // namespace
