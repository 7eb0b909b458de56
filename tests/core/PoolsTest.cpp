/*
 * Extracts items from pools, puts them back and checks who owns them, whether they are active and
 * how many are free. The fixture gives each test a fresh scene, a template called spark and a list
 * of what the console writes, so a refusal can be told from a silent no. Spark records what the
 * pool tells it, Balloon returns itself when it is switched off, and LampSpawner feeds a template
 * and an offset to the spawner base class. The order of returns matters, because it decides which
 * item comes out next.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/pools/ObjectTemplateSpawner.h"
#include "core/pools/Pools.h"
#include "core/pools/PoolsExtensions.h"
#include "core/pools/SimplePoolObjectInstanser.h"
#include "engine/platform/Console.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Spark : public Component, public IPoolItem {
    REFLECT_CLASS(Spark, BASES(Component))

    void OnSpawn() override { ++uses; }
    // The pool has to switch the object off before it calls this, which the first test relies on.
    void OnDespawn() override { wasActiveAtReturn = Owner().IsActive(); }

    int uses = 0;
    // Starts as true, so a false value proves both that OnDespawn ran and that the object was
    // inactive by then.
    bool wasActiveAtReturn = true;
};

/// Goes back to its pool whenever something switches it off.
class Balloon : public Component, public IPoolItem {
    REFLECT_CLASS(Balloon, BASES(Component))

    void OnSpawn() override {}
    void OnDespawn() override { ++returns; }

    int returns = 0;

protected:
    // PutBack switches the item off, so this runs again inside a return that is already under way.
    // The pool has to ignore that nested call, or the item would be counted as free twice.
    void OnDisable() override { Pools::PutBack(this); }
};

class LampSpawner : public ObjectTemplateSpawner<SceneObject> {
    REFLECT_CLASS(LampSpawner, BASES(ObjectTemplateSpawner<SceneObject>))

    SceneObject* CurrentTemplate() const override { return lamp; }
    // Added to the place of the spawn: a post at (5, 0, 0) gets its lamp at (5, 2, 0).
    Vector3 SpawnOffset() const override { return {0, 2, 0}; }
    SceneObject* lamp = nullptr;
};

class PoolsTest : public GameTest {
protected:
    PoolsTest() {
        hearing =
            Console::Written().Subscribe([this](const Console::Message& message) { messages.push_back(message.text); });
    }
    // The callback captures this, so the subscription has to end before the fixture goes.
    ~PoolsTest() override { hearing.Dispose(); }

    // Declared before spark, since members are initialized in this order and the template has to
    // be created in this scene.
    Scene* scene = Scenes::Create("Ride");
    Spark& spark = *SceneObject::Create("Spark")->Add<Spark>();
    std::vector<std::string> messages;
    Disposable hearing;
};

TEST_F(PoolsTest, ReuseTheItemThatHasBeenFreeForLongest) {
    Spark* first = Pools::Extract(spark);
    EXPECT_TRUE(first->Owner().IsActive());
    EXPECT_EQ(first->GetTransform().Parent()->Name(), "Pool - Spark");
    EXPECT_EQ(first->GetTransform().Parent()->Parent()->Name(), "[POOLS]");
    Spark* second = Pools::Extract(spark);
    EXPECT_NE(first, second);

    EXPECT_TRUE(Pools::PutBack(second));
    EXPECT_FALSE(second->Owner().IsActive());
    EXPECT_FALSE(second->wasActiveAtReturn);
    EXPECT_TRUE(Pools::PutBack(first));
    // A late timer returns what is free already: nobody may get it twice.
    EXPECT_TRUE(Pools::PutBack(second));
    // The free items stand as second, first. The repeated return of second must not move it behind
    // first.
    EXPECT_EQ(Pools::Extract(spark), second);
    EXPECT_EQ(Pools::Extract(spark), first);
    EXPECT_EQ(first->uses, 2);
    EXPECT_EQ(Scenes::FindAll<Spark>(true).size(), 3u) << "the template and two items";
}

TEST_F(PoolsTest, TakeItemsThatReturnThemselvesOnce) {
    const Balloon& balloon = *SceneObject::Create("Balloon")->Add<Balloon>();
    Balloon* item = Pools::Extract(balloon);
    // Read after the extraction, so that returns made while the item was being set up don't count.
    const int before = item->returns;
    Pools::PutBack(item);
    EXPECT_EQ(item->returns, before + 1);
    EXPECT_EQ(Pools::GetPool(balloon)->Count(), 1u);
}

TEST_F(PoolsTest, PlaceItemsOnlyAsFarAsAsked) {
    Transform& truck = SceneObject::Create("Truck")->GetTransform();
    truck.SetPosition({10, 0, 0});

    Spark* item = Pools::Extract(spark, {1, 2, 3}, Quaternion::Euler({0, 90, 0}), &truck);
    Transform& place = item->GetTransform();
    EXPECT_EQ(place.Parent(), &truck);
    // The place is given in world space: the truck at x = 10 doesn't shift it.
    EXPECT_EQ(place.Position(), Vector3(1, 2, 3));
    EXPECT_EQ(place.Forward(), Vector3(1, 0, 0));

    Pools::PutBack(item);
    EXPECT_EQ(place.Parent()->Name(), "Pool - Spark");
    ASSERT_EQ(Pools::Extract(spark, &truck), item);
    EXPECT_EQ(place.Parent(), &truck);
    EXPECT_EQ(place.Position(), Vector3(1, 2, 3)) << "it keeps the place where it was returned";
}

TEST_F(PoolsTest, FillUpToTheNumberAskedFor) {
    const auto pool = Pools::InitCommonPool(spark, 10);
    EXPECT_EQ(pool->Count(), 10u);
    EXPECT_EQ(Pools::InitCommonPool(spark, 4), pool);
    EXPECT_EQ(pool->Count(), 10u);
    // Ten free items and the template. The argument true is needed to find the inactive ones.
    EXPECT_EQ(Scenes::FindAll<Spark>(true).size(), 11u);

    // Items that were destroyed while they were free are passed over.
    for (Spark* item : Scenes::FindAll<Spark>(true))
        if (item != &spark) DestroyNow(&item->Owner());
    // All ten entries in the pool are dead by now, so it has to make a new item.
    EXPECT_TRUE(pool->GetItem()->Owner().IsActive());
}

TEST_F(PoolsTest, RefuseWhatIsNotTheirs) {
    EXPECT_FALSE(Pools::PutBack(nullptr));
    // The handle turns null when its object is destroyed. Returning it is then refused as silently
    // as a plain null.
    const Handle<Spark> gone = Pools::Extract(spark);
    DestroyNow(&gone->Owner());
    EXPECT_FALSE(Pools::PutBack(gone));
    EXPECT_THAT(messages, IsEmpty());

    // The template itself was never handed out, so this refusal is written to the console.
    EXPECT_FALSE(Pools::PutBack(&spark));
    EXPECT_THAT(messages, ElementsAre("[POOLS] => Item not found!"));
    EXPECT_THROW(Pools::GetPool(spark)->PutBack(&spark.GetTransform()), ConversionError);
    EXPECT_THROW(Pools::GetPool(spark.GetTransform()), ConversionError);
}

TEST_F(PoolsTest, EndWithTheirScene) {
    const Handle<Spark> free = Pools::GetPool(spark)->GetItem();
    const Handle<Spark> kept = Pools::Extract(spark);
    // Taken out from under the pool's object first, so that it doesn't share the fate of its
    // parent when the scene ends.
    kept->GetTransform().SetParent(nullptr);
    Scenes::Keep(kept->Owner());
    const Handle<Spark> original = &spark;
    Scenes::Keep(original->Owner());

    Scenes::UnloadAsync(*scene);
    Step(2);
    ASSERT_TRUE(kept);
    EXPECT_FALSE(free);
    EXPECT_FALSE(Pools::PutBack(kept)) << "its pool is gone";
    EXPECT_THAT(messages, ElementsAre("[POOLS] => Item not found!"));

    Scenes::SetActive(*Scenes::Create("Next ride"));
    // The template outlived its pool, so a new pool has to arise in the scene that is active now.
    const Spark* fresh = Pools::Extract(*original);
    EXPECT_NE(fresh, kept);
    EXPECT_EQ(fresh->GetScene(), Scenes::Active());
}

TEST_F(PoolsTest, GetTimedItemsBack) {
    const auto pool = Pools::GetPool(spark);
    const Spark* item = Extract(pool, 2);
    // The item is due after 2 seconds: it is still out at 1.9 and back at 2.1.
    StepSeconds(1.9);
    EXPECT_TRUE(item->Owner().IsActive());
    StepSeconds(0.2);
    EXPECT_FALSE(item->Owner().IsActive());
    EXPECT_EQ(pool->Count(), 1u);
}

TEST_F(PoolsTest, GiveCallersPoolsOfTheirOwn) {
    int made = 0;
    const auto pool = Pools::CreatePool(
        spark, nullptr, [&](Spark&) { ++made; }, 3);
    EXPECT_EQ(made, 3);
    EXPECT_EQ(pool->Count(), 3u);
    Spark* item = pool->GetItem();
    EXPECT_EQ(item->GetTransform().Parent()->Parent()->Name(), "[CUSTOM POOLS]");
    EXPECT_NE(Pools::GetPool(spark), pool);
    // Pools looks only among the common pools, so an item of a caller's own pool has to go back
    // through that pool.
    EXPECT_FALSE(Pools::PutBack(item));
    pool->PutBack(item);
    EXPECT_EQ(pool->Count(), 3u);
}

TEST_F(PoolsTest, SpawnersPlaceCopiesOfTheirTemplate) {
    auto* spawner = SceneObject::Create("Street")->Add<LampSpawner>();
    EXPECT_THROW(spawner->InstantiateCurrentTemplate(nullptr), NullReferenceError);
    spawner->lamp = SceneObject::Create("Lamp");
    Transform& post = SceneObject::Create("Post")->GetTransform();
    post.SetPosition({5, 0, 0});

    const SceneObject* lamp = spawner->InstantiateCurrentTemplate(&post);
    EXPECT_EQ(lamp->GetTransform().Parent(), &post);
    EXPECT_EQ(lamp->GetTransform().Position(), Vector3(5, 2, 0));

    EXPECT_EQ(spawner->InstantiateCurrentTemplate(nullptr)->GetTransform().Parent(), nullptr);
    // Null was passed as the place twice but is reported once, since the first call already ended
    // at the missing lamp.
    EXPECT_THAT(messages, ElementsAre("transform to spawn at  / Street is null!"));
}

}  // namespace
