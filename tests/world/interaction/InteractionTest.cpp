/*
 * Checks the chain from a touch to its effect: a trigger reports an entry, the interactable object
 * asks its validators, and its listeners act if none objects. Most objects are built from JSON,
 * and bodies are moved into them and away again, so real physics raises the triggers. The bell and
 * the eventor are called directly where only order or delay matters. Scores are counted in shared
 * state, so tests that touch repeatedly compare counts before and after.
 */
#include <gmock/gmock.h>

#include "engine/platform/Console.h"
#include "engine/time/Time.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "world/TouchTest.h"
#include "world/interaction/BaseInteractableObject.h"
#include "world/interaction/eventors/TriggerEventor.h"
#include "world/interaction/listeners/PhysicsSwitcher.h"
#include "world/interaction/triggers/InteractionTriggersCombiner.h"
#include "world/interaction/triggers/SimplePhysicsTrigger.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;
using testing::ElementsAre;

namespace {

/// Touched whenever the test says so.
class Bell final : public BaseTriggerComponent {
    REFLECT_CLASS(Bell, BASES(BaseTriggerComponent))
public:
    // Passes an empty collider, as nothing really touched it.
    void Ring() { OnTriggered(InteractionEntry(Handle<Collider>())); }
};

class InteractionTest : public TouchTest {
protected:
    static std::int64_t Counted() { return ScoreType::DestroyCopCars.GetCurrent(); }

    /// Counts a touch as a wrecked police car.
    std::string Counting(const std::string& validators, const std::string& listener = "") {
        // The validators go into the object's own list, while the listener text is put right
        // behind the properties of ScoreTypeAccrue and so has to begin with a comma. An empty
        // string leaves either out.
        return R"({"components": [
            {"type": "BoxCollider", "isTrigger": true}, {"type": "SimplePhysicsTrigger"},
            {"type": "PositionVisibilityInteractionValidator"},
            {"type": "ScoreTypeAccrue", "scoreEventType": "kill.cop_car")" +
               listener + R"(},
            {"type": "BaseInteractableObject", "triggers": ["#"], "listeners": ["#"], "defaultValidatorNames": [)" +
               validators + "]}]}";
    }
};

TEST_F(InteractionTest, TheNamedValidatorsDecideWhoseTouchCounts) {
    ASSERT_EQ(ScoreType::DestroyCopCars.FullName(), "kill.cop_car");
    std::vector<std::string> warnings;
    // Subscribed before the first object is made, so no warning is missed. Two cases name the
    // unknown validator, but one warning is expected.
    const Disposable hearing = Console::Written().Subscribe([&](const Console::Message& message) {
        if (message.type == LogType::Warning && message.text.find("validator") != std::string::npos)
            warnings.push_back(message.text);
    });
    const Vector3 seen{0, 0, 0}, unseen{50, 0, 0};
    // Validators must agree: a crate in view still fails beside "PlayerValidator". An unknown name
    // is left out, so alone it lets everyone through. With an empty list even an unseen touch
    // counts, although the object has a visibility validator that nobody named.
    const struct {
        const char* validators;
        Vector3 place;
        bool crate, cop, player;
    } cases[] = {
        {"", unseen, true, true, true},
        {R"({"name": "VisibilityValidator"})", unseen, false, false, false},
        {R"({"name": "VisibilityValidator"})", seen, true, true, true},
        {R"({"name": "CarValidator"})", unseen, false, true, true},
        {R"({"name": "VisibilityValidator"}, {"name": "PlayerValidator"})", seen, false, false, true},
        {R"({"name": "NoSuchValidator"}, {"name": "PlayerValidator"})", seen, false, false, true},
        {R"({"name": "NoSuchValidator"})", seen, true, true, true},
    };
    for (const auto& [validators, place, byCrate, byCop, byPlayer] : cases) {
        SCOPED_TRACE(validators);
        SceneObject& thing = Make(Counting(validators), place);
        int told = 0;
        thing.Get<BaseInteractableObject>()
            ->Triggered()
            .Subscribe([&](const InteractionEntry&) { ++told; })
            .KeepForever();
        for (const auto& [body, counts] : {std::pair(&crate, byCrate), {&cop, byCop}, {&player, byPlayer}}) {
            SCOPED_TRACE(body->Name());
            const std::int64_t before = Counted();
            const int toldBefore = told;
            Touch(place, *body);
            // Compares with "more than before" rather than one more, because a body has two
            // colliders and one visit may count twice.
            EXPECT_EQ(Counted() > before, counts);
            EXPECT_EQ(told > toldBefore, counts);
        }
        // Clears the place for the next case, and ends a subscription that refers to a local of
        // this loop.
        DestroyNow(&thing);
    }
    EXPECT_EQ(warnings.size(), 1u) << "each unknown name is told once";
}

TEST_F(InteractionTest, AListenerThatActsOnceWaitsForItsOwnConditions) {
    // The object has no validators here, so the refusal comes from the listener's own list. A
    // refused touch must not use up its "once", or the later one in view wouldn't count.
    SceneObject& thing = Make(Counting("", R"(, "once": true, "validators": ["#"])"), {50, 0, 0});
    Touch({50, 0, 0}, player);
    EXPECT_EQ(Counted(), 0) << "nobody sees it";
    thing.GetTransform().SetPosition({3, 0, 0});
    Touch({3, 0, 0}, player);
    Touch({3, 0, 0}, player);
    EXPECT_EQ(Counted(), 1);
}

TEST_F(InteractionTest, ATriggerThatIsDoneLeavesTheOthersOfItsObjectAtWork) {
    SceneObject& thing = Make(R"({"components": [
        {"type": "BoxCollider", "isTrigger": true},
        {"type": "SimplePhysicsTrigger", "once": true}, {"type": "SimplePhysicsTrigger", "_mode": "Trigger_All"}]})");
    int counts[2] = {};
    const auto triggers = thing.GetAll<SimplePhysicsTrigger>();
    for (int i = 0; i < 2; ++i)
        triggers[i]->Triggered().Subscribe([&counts, i](const InteractionEntry&) { ++counts[i]; }).KeepForever();
    // Without its bumper the crate has a single collider, so a visit gives one entering and one
    // leaving. Three visits make 6 for the second trigger.
    crate.Owner().GetTransform().Children().front()->Owner().SetActive(false);
    for (int i = 0; i < 3; ++i) Touch({}, crate);
    EXPECT_THAT(counts, ElementsAre(1, 6)) << "entering and leaving";
}

TEST_F(InteractionTest, ACombinerWaitsForAllOfItsTriggers) {
    SceneObject* thing = SceneObject::Create("thing");
    Bell* bells[3];
    auto* combiner = thing->Add<InteractionTriggersCombiner>();
    for (Bell*& bell : bells) combiner->AddTrigger(*(bell = thing->Add<Bell>()));
    std::string heard;
    combiner->Triggered().Subscribe([&](const InteractionEntry&) { heard += '!'; }).KeepForever();
    Step();
    for (const int i : {0, 0, 1, 0, 2, 1}) {
        heard += std::to_string(i);
        bells[i]->Ring();
    }
    // The digit is written before the ring, so a '!' belongs to the digit on its left. Repeated
    // rings of 0 don't stand in for 2, and once all have rung, a further ring of 1 reports again:
    // the combiner doesn't start over.
    EXPECT_EQ(heard, "00102!1!");
}

TEST_F(InteractionTest, APhysicsSwitcherLetsThingsFall) {
    SceneObject& sign = Make(R"({"components": [
        {"type": "Body"}, {"type": "BoxCollider"}, {"type": "PhysicsSwitcher", "rigidbodies": ["#"], "colliders": ["#"]}]})",
                             {5, 20, 0});
    auto* switcher = sign.Get<PhysicsSwitcher>();
    StepSeconds(1);
    EXPECT_EQ(sign.GetTransform().Position().y, 20);
    // Until it is switched, the sign hangs still and nothing can run into it.
    EXPECT_FALSE(sign.Get<BoxCollider>()->IsEnabled());
    switcher->SwitchState();
    StepSeconds(1);
    // Free fall takes it almost 5 m down in a second, so 17 leaves room for the step size.
    EXPECT_LT(sign.GetTransform().Position().y, 17);
    EXPECT_TRUE(sign.Get<BoxCollider>()->IsEnabled());
}

TEST_F(InteractionTest, AnEventorMayForgetWhatStillWaits) {
    for (const bool interrupt : {false, true}) {
        SCOPED_TRACE(interrupt);
        SceneObject& thing =
            Make(std::string(R"({"components": [{"type": "TriggerEventor", "timeDelay": 2, "interrupt": )") +
                 (interrupt ? "true}]}" : "false}]}"));
        auto* eventor = thing.Get<TriggerEventor>();
        std::vector<double> times;
        const double start = Time::Now();
        // Rounded to whole seconds, as the event comes with the first frame after the delay.
        eventor->OnEvent.Add([&](const Handle<Collider>&) { times.push_back(std::round(Time::Now() - start)); })
            .KeepForever();
        eventor->OnTriggerEnter(*player.Get<BoxCollider>());
        StepSeconds(1);
        // Entering at 0 and 1 with a delay of 2 is due at 2 and 3. With interrupt the second
        // entering drops the first, so only 3 remains.
        eventor->OnTriggerEnter(*player.Get<BoxCollider>());
        StepSeconds(4);
        if (interrupt) {
            EXPECT_THAT(times, ElementsAre(3));
        } else {
            EXPECT_THAT(times, ElementsAre(2, 3));
        }
    }
}

}  // namespace
