/*
 * Checks what components hear about contacts, and who meets whom by layers, triggers and
 * exceptions. A Witness on an object writes enters and exits as lines such as "car hits crate"
 * into one list shared by all witnesses. A test steps the world, takes the list with TakeNotes,
 * which also empties it, and compares. List and stay counts are static and outlive a test, so the
 * constructor of ContactTest clears them. Notices that come from the setup have to be taken and
 * dropped before the part that matters begins.
 */
#include <gmock/gmock.h>

#include <map>

#include "engine/physics/CollisionEvents.h"
#include "engine/physics/PhysicsTest.h"

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

/// Writes down what it is told, and may do something about it.
class Witness : public Component, public ICollisionReceiver, public ITriggerReceiver {
    REFLECT_CLASS(Witness, BASES(Component))
public:
    // Holds the full notices of this witness in the order they came; TakeNotes leaves them alone.
    std::vector<Collision> collisions;
    // Runs after every note, exits included, so one that should act a single time has to keep
    // count itself.
    std::function<void()> reaction;

    void OnCollisionEnter(const Collision& collision) override {
        collisions.push_back(collision);
        Note("hits", collision.object ? collision.object->Name() : "nobody");
    }
    void OnCollisionExit(const Collision& collision) override {
        Note("leaves", collision.object ? collision.object->Name() : "nobody");
    }
    void OnTriggerEnter(Collider& other) override { Note("enters", other.Name()); }
    // Counted by name instead of noted, as a stay repeats for as long as the contact lasts and
    // would swamp the list.
    void OnTriggerStay(Collider& other) override { stays[other.Name()]++; }
    // Takes a handle because the other collider may be destroyed by now, which is then noted as
    // "nobody".
    void OnTriggerExit(Handle<Collider> other) override { Note("exits", other ? other->Name() : "nobody"); }

    static std::vector<std::string> TakeNotes() { return std::exchange(notes, {}); }
    static inline std::map<std::string, int> stays;

private:
    void Note(const std::string& what, const std::string& whom) {
        // Written before the reaction runs, so the note stands even if the reaction throws or
        // destroys this component.
        notes.push_back(Name() + " " + what + " " + whom);
        if (reaction) reaction();
    }
    static inline std::vector<std::string> notes;
};

class ContactTest : public PhysicsTest {
protected:
    ContactTest() {
        Witness::TakeNotes();
        Witness::stays.clear();
    }

    static Witness* Watch(Component* component) { return component->Owner().Add<Witness>(); }
};

}  // namespace

TEST_F(ContactTest, ADropIsOneHitWithItsWholeImpulse) {
    const auto makeGround = [](bool ofTriangles) {
        if (!ofTriangles) return static_cast<Collider*>(MakeGround());
        auto* mesh = SceneObject::Create("ground")->Add<MeshCollider>();
        // The two triangles make one square of 100 by 100 at height 0, wound so that they face up.
        mesh->SetMesh({{-50, 0, -50}, {50, 0, -50}, {50, 0, 50}, {-50, 0, 50}}, {0, 2, 1, 0, 3, 2});
        return static_cast<Collider*>(mesh);
    };
    using Shape = void (*)(SceneObject&);
    const std::pair<const char*, Shape> shapes[] = {
        {"box", [](SceneObject& object) { object.Add<BoxCollider>(); }},
        {"sphere", [](SceneObject& object) { object.Add<SphereCollider>(); }},
        {"capsule", [](SceneObject& object) { object.Add<CapsuleCollider>()->SetDirection(CapsuleCollider::Axis::X); }},
        {"hull",
         [](SceneObject& object) {
             object.Add<MeshCollider>()->SetMesh(
                 {{0, 0.5f, 0}, {-0.5f, -0.5f, -0.5f}, {0.5f, -0.5f, -0.5f}, {0, -0.5f, 0.5f}},
                 {0, 1, 2, 0, 2, 3, 0, 3, 1, 1, 3, 2});
         }},
        {"two boxes",
         [](SceneObject& object) {
             object.Add<BoxCollider>()->SetCenter({-1, 0, 0});
             object.Add<BoxCollider>()->SetCenter({1, 0, 0});
         }},
    };
    for (const bool ofTriangles : {false, true}) {
        Collider* ground = makeGround(ofTriangles);
        for (const auto& [name, addShape] : shapes) {
            for (int height = 1; height <= 6; ++height) {
                SCOPED_TRACE(std::string(name) + (ofTriangles ? " on triangles from " : " on a box from ") +
                             std::to_string(height));
                SceneObject* object = SceneObject::Create("dropped");
                // The odd fraction and the six heights make the shape reach the ground at
                // different moments within a step.
                object->GetTransform().SetPosition({0, height + 0.613f, 0});
                addShape(*object);
                Body* body = object->Add<Body>();
                body->SetMass(20);
                Witness* witness = Watch(body);
                Vector3 before;
                while (witness->collisions.empty()) {
                    const Vector3 now = body->Velocity();
                    Step();
                    // A step of free fall takes 9.81 / 60 = 0.16 off the upward speed, a step with
                    // contact less or nothing. So this keeps the velocity of the last free step,
                    // even if the ground takes more than one step to stop the body.
                    if (body->Velocity().y < now.y - 0.1f) before = body->Velocity();
                    // Ends the test if the body falls through the ground; the loop would otherwise
                    // wait for a hit forever.
                    ASSERT_GT(body->GetTransform().Position().y, 0);
                }
                const Collision& hit = witness->collisions[0];
                // Impulse is mass times change of velocity. A box from 1.613 falls 1.113, arrives
                // at about 4.67 and, if it stops dead, needs 20 * 4.67 = 93.
                const float expected = 20 * (body->Velocity() - before).Length();
                EXPECT_NEAR(hit.impulse.Length(), expected, expected * 0.12f);
                EXPECT_GT(hit.impulse.y, 0);
                EXPECT_EQ(hit.object, &ground->Owner());
                EXPECT_GT(hit.contacts.at(0).normal.y, 0.99);
                EXPECT_EQ(hit.contacts.at(0).other, ground);
                DestroyNow(object);
            }
        }
        DestroyNow(&ground->Owner());
    }
}

TEST_F(ContactTest, ARestingStackStaysQuiet) {
    Watch(MakeGround());
    for (int i = 0; i < 5; ++i) Watch(MakeCrate("crate" + std::to_string(i), {0, 0.5f + static_cast<float>(i), 0}));
    StepSeconds(1);
    // Five touching pairs, the ground with the lowest crate and four between crates, are each told
    // to both sides.
    EXPECT_EQ(Witness::TakeNotes().size(), 10u);
    StepSeconds(4);
    // Neither falling asleep nor waking up is news.
    Scenes::FindFirst<Body>()->Wake();
    StepSeconds(4);
    EXPECT_THAT(Witness::TakeNotes(), IsEmpty());
}

TEST_F(ContactTest, EachConcernedComponentIsToldOnce) {
    MakeGround();
    Body* car = MakeCrate("car", {0, 0.6f, 0}, 100, {1, 1, 1});
    BoxCollider* bumper = MakeBox("bumper", {0, 0, 1}, {1, 1, 1}, &car->GetTransform());
    BoxCollider* boot = MakeBox("boot", {0, 0, -1}, {1, 1, 1}, &car->GetTransform());
    Body* crate = MakeCrate("crate", {0, 0.6f, 4});
    // Switched off on purpose: a disabled witness still has to be told.
    for (Component* each : std::initializer_list<Component*>{car, bumper, boot, crate}) Watch(each)->SetEnabled(false);
    StepSeconds(1);
    // Drops the notes about landing on the ground.
    Witness::TakeNotes();

    car->SetVelocity({0, 0, 10});
    StepSeconds(0.4);
    // The car and the crate are 2 apart and meet after 0.2 s. The body's object and the collider
    // that was hit are told, the boot is not. The crate has body and collider on one object and
    // still hears of it once. It then flies ahead of the heavier car, hence the exits.
    EXPECT_THAT(Witness::TakeNotes(),
                UnorderedElementsAre("car hits crate", "bumper hits crate", "crate hits car", "crate leaves car",
                                     "car leaves crate", "bumper leaves crate"));
    const Collision& seenByCrate = crate->Get<Witness>()->collisions.back();
    // The notice names the car as body and object but the bumper as collider, so a receiver can
    // tell which part struck.
    EXPECT_EQ(seenByCrate.body, car);
    EXPECT_EQ(seenByCrate.collider, bumper);
    // Impulse and normal point towards the one who is told: the crate is pushed along +z, and the
    // car sees the same impulse with its sign turned.
    EXPECT_GT(seenByCrate.impulse.z, 5);
    EXPECT_LT(seenByCrate.contacts[0].normal.z * -1, 0);
    const Collision& seenByCar = car->Get<Witness>()->collisions.back();
    EXPECT_EQ(seenByCar.contacts[0].own, bumper);
    EXPECT_EQ(seenByCar.impulse, -seenByCrate.impulse);
}

TEST_F(ContactTest, ReceiversMayDoAnythingToEachOther) {
    struct Case {
        const char* name;
        void (*act)(Component& self, Component& other);
    };
    const Case cases[] = {
        {"end the other now", [](Component&, Component& other) { DestroyNow(&other.Owner()); }},
        {"end itself now", [](Component& self, Component&) { DestroyNow(&self.Owner()); }},
        {"end the other's collider", [](Component&, Component& other) { DestroyNow(other.Get<Collider>()); }},
        {"end the other's body", [](Component&, Component& other) { DestroyNow(other.Get<Body>()); }},
        {"switch both off",
         [](Component& self, Component& other) {
             self.Owner().SetActive(false);
             other.Owner().SetActive(false);
         }},
        {"take the other as a child",
         [](Component& self, Component& other) { other.GetTransform().SetParent(&self.GetTransform()); }},
        {"move the other and ask",
         [](Component&, Component& other) {
             // The query has to find the collider at its new place at once, while the step that
             // sent the notice is still going on.
             other.GetTransform().SetPosition({0, 30, 0});
             EXPECT_EQ(Physics::OverlapSphere({0, 30, 0}, 0.1f).size(), 1u);
         }},
        {"throw", [](Component&, Component&) { throw std::runtime_error("no"); }},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        Scene* scene = Scenes::Create("scene");
        Scenes::SetActive(*scene);
        Body* a = MakeCrate("a", {0, 0, 0});
        Body* b = MakeCrate("b", {0, 0, 2});
        a->SetVelocity({0, 0, 10});
        Witness *first = Watch(a), *second = Watch(b);
        const auto react = [&, hasActed = false]() mutable {
            // The exit that follows would call this again, when both witnesses may already be
            // destroyed.
            if (std::exchange(hasActed, true)) return;
            each.act(*first, *second);
        };
        first->reaction = react;
        StepSeconds(1);
        // Makes sure that the two did meet, and empties the list for the next case.
        EXPECT_GE(Witness::TakeNotes().size(), 1u);
        Scenes::UnloadAsync(*scene);
        Step();
        // A collider that an act left behind in the physics without its object would turn up here.
        EXPECT_THAT(Physics::OverlapSphere({}, 1000), IsEmpty());
    }
}

TEST_F(ContactTest, TriggersTellWhoIsInside) {
    BoxCollider* gate = MakeBox("gate", {0, 0, 0}, {4, 4, 4});
    gate->SetTrigger(true);
    Watch(gate);
    MakeBox("wall", {0, 0, 1}, {1, 1, 1});  // what stands still enters nothing
    Body* car = MakeCrate("car", {0, 0, -4});
    car->SetUsesGravity(false);
    BoxCollider* sensor = MakeBox("sensor", {0, 0, 0.1f}, {0.1f, 0.1f, 1}, &car->GetTransform());
    sensor->SetTrigger(true);
    Watch(car);
    // Off to the side, the car spans x from -1.7 to -0.7 and passes the wall, which begins at
    // -0.5.
    car->GetTransform().SetPosition({-1.2f, 0, -4});
    car->SetVelocity({0, 0, 8});
    StepSeconds(0.5);
    // Triggers are told for each pair of colliders: the car hears of the gate twice, for its own
    // box and for the sensor. After 0.5 s it is in the middle of the gate, after another 0.5 s at
    // z = 4 and out.
    EXPECT_THAT(Witness::TakeNotes(),
                UnorderedElementsAre("gate enters car", "car enters gate", "gate enters sensor", "car enters gate"));
    EXPECT_GT(Witness::stays["car"], 5);
    StepSeconds(0.5);
    EXPECT_THAT(Witness::TakeNotes(),
                UnorderedElementsAre("gate exits car", "car exits gate", "gate exits sensor", "car exits gate"));
}

TEST_F(ContactTest, TriggersNoticeEveryWayInAndOut) {
    MakeGround();
    Body* sleeper = MakeCrate("sleeper", {0, 0.5f, 0});
    StepSeconds(3);
    ASSERT_TRUE(sleeper->IsResting());
    BoxCollider* gate = MakeBox("gate", {0, 0, 0}, {4, 4, 4});
    gate->SetTrigger(true);
    Watch(gate);
    Step(3);
    // The gate appears around a body that sleeps and doesn't move, and must notice it all the
    // same. The ground reaches into the gate too but has no body, so it is not told.
    EXPECT_THAT(Witness::TakeNotes(), ElementsAre("gate enters sleeper"));
    StepSeconds(2);
    sleeper->Wake();
    StepSeconds(2);
    EXPECT_THAT(Witness::TakeNotes(), IsEmpty());

    const auto expect = [&](const char* what) {
        Step(3);
        EXPECT_THAT(Witness::TakeNotes(), ElementsAre(what));
    };
    gate->GetTransform().SetPosition({50, 0, 0});
    expect("gate exits sleeper");
    // The gate now spans x from -1 to 3, which takes the sleeper at 0 in again.
    gate->GetTransform().SetPosition({1, 0, 0});
    expect("gate enters sleeper");
    sleeper->GetTransform().SetPosition({0, 0.5f, 30});
    expect("gate exits sleeper");
    sleeper->GetTransform().SetPosition({0, 0.5f, 0});
    expect("gate enters sleeper");
    sleeper->Owner().SetActive(false);
    expect("gate exits sleeper");
    sleeper->Owner().SetActive(true);
    expect("gate enters sleeper");
    DestroyNow(&sleeper->Owner());
    // The object is gone when the exit is told, so the handle is empty and there is no name left.
    expect("gate exits nobody");
}

TEST_F(ContactTest, LayersAndExceptionsDecideWhoMeets) {
    LayerMatrix layers;
    layers.Set(3, 4, false);
    layers.Set(3, 5, false);
    layers.SetNoticed(3, 5, true);
    Physics::SetLayers(layers);
    BoxCollider* floor = MakeBox("floor", {0, 0, 0}, {5, 1, 5});
    Body* body = MakeCrate("body", {0, 1.5f, 0});
    BoxCollider* second = MakeBox("part", {0, 1, 0}, Vector3::One(), &body->GetTransform());
    // Drops the body again from 1.5 and looks after half a second. Held by the floor it rests at
    // 1; in free fall it would be at 1.5 - 1.23 = 0.27, so 0.9 tells the two apart.
    const auto isHeld = [&] {
        body->GetTransform().SetPositionAndRotation({0, 1.5f, 0}, {});
        body->SetVelocity({});
        body->SetAngularVelocity({});
        Step(30);
        return body->GetTransform().Position().y > 0.9f;
    };
    EXPECT_TRUE(isHeld());
    floor->Owner().SetLayer(3);
    EXPECT_TRUE(isHeld());
    body->Owner().SetLayer(4);
    // The upper part, still on layer 0, stops it.
    EXPECT_FALSE(isHeld());
    Step(60);
    // The upper part now lies on the floor with its centre at 1, and the body hangs 1 below it,
    // inside the floor.
    EXPECT_NEAR(body->GetTransform().Position().y, 0, 0.05);
    second->Owner().SetLayer(4);
    Step(60);
    EXPECT_LT(body->GetTransform().Position().y, -1);
    body->Owner().SetLayer(0);
    EXPECT_TRUE(isHeld());
    // The exception is for this one collider. The upper part is still on layer 4 and passes the
    // floor anyway, so nothing holds the body.
    floor->Ignore(*body->Get<Collider>());
    EXPECT_FALSE(isHeld());
    floor->Ignore(*body->Get<Collider>(), false);
    EXPECT_TRUE(isHeld());

    // Solids of 3 and 5 pass each other, but a trigger of 3 notices 5; one of 5 doesn't notice 3.
    Watch(floor);
    body->Owner().SetLayer(5);
    second->Owner().SetLayer(5);
    floor->SetTrigger(true);
    EXPECT_FALSE(isHeld());
    EXPECT_THAT(Witness::TakeNotes(), testing::Contains("floor enters body"));
}

TEST_F(ContactTest, EventsTellSubscribers) {
    MakeGround();
    auto* events = MakeCrate("crate", {0, 1, 0})->Owner().Add<CollisionEvents>();
    std::vector<std::string> hits;
    events->Entered.Subscribe([&](const Collision& collision) { hits.push_back(collision.object->Name()); })
        .KeepForever();
    StepSeconds(1);
    // Exactly one entry: a bounce that left the ground and struck again would add a second.
    EXPECT_THAT(hits, ElementsAre("ground"));
}
