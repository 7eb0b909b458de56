/*
 * Runs long random sequences of operations on a crowd of small objects and checks now and then
 * that components, scene and queries agree. Run draws the operations, steps the world between some
 * of them and stops at the first failure. Contact notices reach the Meddlers, which find the
 * running test through the static pointer current and may call Operate again from within the
 * notice. The test's choices come from one generator with a fixed seed, which helps to repeat a
 * failure. Objects are kept as handles, since they can be destroyed at any moment.
 */
#include "engine/math/Random.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/physics/WheelCollider.h"

using namespace Engine;

namespace {

/// Makes, moves, re-parents, switches and destroys at random, also from within contact notices.
class RandomOperations : public PhysicsTest {
public:
    void Run(int operations) {
        Scenes::SetActive(*Scenes::Create("random"));
        current = this;
        for (int i = 0; i < operations; ++i) {
            Operate();
            // Steps are taken here and not in Operate, which also runs from within a step.
            if (random.Below(20) == 0) Step();
            if (random.Below(500) == 0) Check();
            // A failed assertion in Check leaves just Check, so the loop has to look for it. The
            // number tells how far to run to see it again.
            if (HasFailure()) FAIL() << "after operation " << i;
        }
        // Guards against a run in which hardly anything touches: 20,000 operations need more than
        // 200 notices.
        EXPECT_GT(notices, operations / 100);
        // With this null the Meddlers do nothing, so notices during the unloading in the base
        // destructor don't reach for members that are already gone.
        current = nullptr;
    }

protected:
    void Operate();

private:
    /// Answers some notices with an operation of its own.
    class Meddler : public Component, public ICollisionReceiver, public ITriggerReceiver {
        REFLECT_CLASS(Meddler, BASES(Component))
        void OnCollisionEnter(const Collision& collision) override {
            // Comes first, so that the other colliders may be destroyed before the loop below
            // looks at them through their handles.
            Meddle();
            for (const Contact& contact : collision.contacts)
                if (contact.other) contact.other->GetBounds();
        }
        void OnCollisionExit(const Collision&) override { Meddle(); }
        void OnTriggerEnter(Collider& other) override {
            Meddle();
            other.GetBounds();
        }
        void OnTriggerStay(Collider& other) override { other.GetBody(); }
        void OnTriggerExit(Handle<Collider>) override { Meddle(); }

        static void Meddle() {
            if (!current) return;
            ++current->notices;
            // One notice in four answers. As an operation can bring on further notices, a higher
            // share would make longer chains.
            if (current->random.Below(4) == 0) current->Operate();
        }
    };

    // Gives a living object. Handles of destroyed ones are removed on the way by putting the last
    // into their place, which keeps no order but needs no shifting. When none is left it makes a
    // new one, which then gets no parent, so the two methods can't call each other forever.
    SceneObject* Pick() {
        while (!objects.empty()) {
            const int place = random.Below(static_cast<int>(objects.size()));
            if (SceneObject* object = objects[place]) return object;
            objects[place] = objects.back();
            objects.pop_back();
        }
        return Make();
    }
    template <class T>
    T* PickPart() {
        // Null if the object picked has no such part, so callers have to check.
        const std::vector<T*> parts = Pick()->GetAll<T>();
        return parts.empty() ? nullptr : parts[random.Below(static_cast<int>(parts.size()))];
    }
    // Keeps everything within 6 of the origin, close enough to touch often.
    Vector3 Somewhere() { return random.InUnitBall() * 6; }
    Quaternion AnyTurn() { return Quaternion::Euler(random.InUnitBall() * 180); }

    SceneObject* Make() {
        SceneObject* object =
            SceneObject::Create("thing", random.Below(3) == 0 && !objects.empty() ? Parent() : nullptr);
        objects.emplace_back(object);
        object->GetTransform().SetPositionAndRotation(Somewhere(), AnyTurn());
        object->SetLayer(random.Below(4));
        AddPart(*object);
        AddPart(*object);
        if (random.Below(2) == 0) object->Add<Meddler>();
        return object;
    }
    // Gives a parent, or null if the one picked is too deep already. The count includes the object
    // itself: a root has 1, and something at 5 gets no more children this way.
    Transform* Parent() {
        SceneObject* object = Pick();
        int depth = 0;
        for (const Transform* each = &object->GetTransform(); each; each = each->Parent()) ++depth;
        return depth < 5 ? &object->GetTransform() : nullptr;
    }
    void AddPart(SceneObject& object) {
        if (object.Components().size() > 8) return;
        switch (random.Below(7)) {
            case 0:
                object.Add<SphereCollider>();
                break;
            case 1:
                object.Add<CapsuleCollider>();
                break;
            case 2:
                object.Add<MeshCollider>()->SetMesh({{0, 1, 0}, {-1, 0, 0}, {1, 0, 0}, {0, 0, 1}},
                                                    {0, 1, 2, 0, 2, 3, 0, 3, 1, 1, 3, 2});
                break;
            case 3:
                object.Add<WheelCollider>();
                break;
            case 4:
                object.Add<BoxCollider>()->SetSize({2, 1, 1});
                break;
            // Covers two of the seven numbers, so bodies are the likeliest part, but an object
            // that has one gets no second.
            default:
                if (!object.Get<Body>()) object.Add<Body>();
        }
    }

    /// What the components say has to fit the scene and what queries find.
    void Check() {
        for (const SceneObject* object : objects) {
            if (!object || !object->IsActive()) continue;
            const Vector3 position = object->GetTransform().Position();
            // The sum of squares is finite only if all three coordinates are, so one test finds
            // any NaN or infinity.
            ASSERT_TRUE(std::isfinite(position.SquaredLength()));
            for (Collider* collider : object->GetAll<Collider>()) {
                if (!collider->IsActive()) continue;
                const Body* nearest = nullptr;
                // Walks up from the object itself and stops at the first active body; inactive
                // ones are passed over. GetBody has to give the same answer after any order of
                // changes.
                for (const Transform* each = &object->GetTransform(); each && !nearest; each = each->Parent())
                    if (const Body* body = each->Owner().Get<Body>(); body && body->IsActive()) nearest = body;
                ASSERT_EQ(collider->GetBody(), nearest);
                const Bounds bounds = collider->GetBounds();
                // A query over the collider's own bounds must find it, or the place that the
                // physics knows differs from that of the component.
                const auto found = Physics::OverlapBox(bounds.center, bounds.size);
                ASSERT_NE(std::ranges::find(found, collider), found.end()) << collider->GetType().name;
                for (const Collider* each : found) ASSERT_TRUE(each->IsActive());
            }
        }
    }

    static inline RandomOperations* current = nullptr;

    Random random{20};
    std::vector<Handle<SceneObject>> objects;
    int notices = 0;
};

void RandomOperations::Operate() {
    const auto coin = [this] { return random.Below(2) == 0; };
    switch (random.Below(24)) {
        case 0:
        case 1:
        case 2:
            // The limit counts handles, so destroyed objects take up room until Pick comes across
            // them.
            if (objects.size() < 60) Make();
            break;
        case 3:
            DestroyNow(Pick());
            break;
        case 4:
            Destroy(Pick());
            break;
        case 5:
            // The transform is a component too but is left alone here.
            if (Component* part = PickPart<Component>(); part && part != &part->GetTransform()) DestroyNow(part);
            break;
        case 6:
            AddPart(*Pick());
            break;
        case 7:
        case 8:
            Pick()->GetTransform().SetPosition(Somewhere());
            break;
        case 9:
            Pick()->GetTransform().SetLocalRotation(AnyTurn());
            break;
        case 10:
            Pick()->GetTransform().SetLocalScale(Vector3::One() * random.Real(0.5f, 1.5f));
            break;
        case 11: {
            Transform& child = Pick()->GetTransform();
            Transform* parent = coin() ? Parent() : nullptr;
            // A parent that hangs below the child is passed over, as the two would form a ring.
            if (!parent || !parent->IsChildOf(child)) child.SetParent(parent, coin());
            break;
        }
        case 12:
        case 13: {
            SceneObject* object = Pick();
            object->SetActive(!object->IsActiveSelf());
            break;
        }
        case 14:
            if (Component* part = PickPart<Component>()) part->SetEnabled(!part->IsEnabled());
            break;
        case 15:
            Pick()->SetLayer(random.Below(4));
            break;
        case 16:
            if (auto* collider = PickPart<Collider>()) collider->SetTrigger(coin());
            break;
        case 17: {
            auto *a = PickPart<Collider>(), *b = PickPart<Collider>();
            // Both picks can land on the same collider or on none.
            if (a && b && a != b) a->Ignore(*b, coin());
            break;
        }
        case 18:
            if (auto* body = PickPart<Body>()) body->SetKinematic(random.Below(4) == 0);
            break;
        case 19:
            if (auto* body = PickPart<Body>()) body->SetVelocity(Somewhere());
            break;
        case 20:
            if (auto* body = PickPart<Body>()) body->AddForceAt(Somewhere() * 100, Somewhere());
            break;
        case 21:
            if (auto* wheel = PickPart<WheelCollider>()) wheel->SetMotorTorque(random.Real(-10, 10));
            break;
        case 22:
            // Masks from 0 to 15 are all combinations of the four lowest bits, matching the layers
            // 0 to 3 that objects get here; 0 asks for none.
            Physics::CastLine(Somewhere(), Somewhere(), static_cast<LayerMask>(random.Below(16)));
            break;
        case 23:
            if (auto* box = PickPart<BoxCollider>()) box->SetSize(Vector3{random.Real(0.2f, 2), 1, 1});
            break;
    }
}

using LongRandomOperations = RandomOperations;

}  // namespace

TEST_F(RandomOperations, KeepTheWorldWhole) {
    Run(20'000);
}

TEST_F(LongRandomOperations, AMillion) {
    Run(1'000'000);
}
