/*
 * Checks when objects and the subscriptions tied to them end, and how shared instances are chosen.
 * The lifetime tests work on real scenes and frames: subscriptions write a note when they end, and
 * the order of the notes is what gets compared. Steps between the checks matter, because unloading
 * a scene or removing a spare singleton takes effect only in later frames. The rest covers waiting
 * for an initialization and picking objects by type.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/lifetime/Initializable.h"
#include "core/lifetime/ProviderHelpers.h"
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/lifetime/SceneSingleton.h"
#include "core/lifetime/Singleton.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

using Notes = std::vector<std::string>;

class Listener : public DisposableBehaviour {
    REFLECT_CLASS(Listener, BASES(DisposableBehaviour))

    Notes* notes = nullptr;
    bool fails = false;

protected:
    void OnDisposing() override {
        notes->push_back("disposing");
        // Thrown after the note, so a failing listener still shows that disposing began.
        if (fails) throw InvalidOperationError("no way");
    }
    void OnDisposed() override { notes->push_back("disposed"); }
};

class Conductor : public SceneSingleton<Conductor> {
    REFLECT_CLASS(Conductor, BASES(SceneSingleton<Conductor>))

    bool isAwake = false;

protected:
    void OnAwake() override { isAwake = true; }
};

class LifetimeTest : public GameTest {
protected:
    // The note is written when the returned Disposable is disposed, which makes the end of a
    // subscription visible.
    Disposable Noting(const std::string& note) {
        return Disposable([this, note] { notes.push_back(note); });
    }

    Scene* scene = Scenes::Create("First");
    Notes notes;
};

// Runs all four combinations of failing or not and destroyed or disposed. Whatever happens,
// "ended" must follow "disposing"; a failure only leaves out "disposed".
TEST_F(LifetimeTest, SubscriptionsEndWithTheirOwnerEvenIfItFails) {
    for (const bool fails : {false, true}) {
        for (const bool isDestroyed : {false, true}) {
            SCOPED_TRACE(std::string(fails ? "failing " : "") + (isDestroyed ? "destroyed" : "disposed"));
            Notes errors;
            const Disposable hearing =
                Console::Written().Subscribe([&](const Console::Message& message) { errors.push_back(message.text); });
            auto* listener = SceneObject::Create("Listener")->Add<Listener>();
            listener->notes = &notes;
            listener->fails = fails;
            AddTo(Noting("ended"), *listener);

            if (isDestroyed) {
                DestroyNow(listener);
                // Destruction has no caller to throw to, so the failure appears as one console
                // message, while a direct Dispose below throws it.
                EXPECT_EQ(errors.size(), fails ? 1u : 0u);
            } else if (fails) {
                EXPECT_THROW(listener->Dispose(), InvalidOperationError);
            } else {
                listener->Dispose();
            }
            EXPECT_EQ(notes, fails ? Notes({"disposing", "ended"}) : Notes({"disposing", "ended", "disposed"}));
            // The handler writes into errors, which ends with this pass of the loop, so the
            // subscription has to end before it.
            hearing.Dispose();
            notes.clear();
        }
    }
}

TEST_F(LifetimeTest, EachSceneEndsItsOwnSubscriptions) {
    AddToScene(Noting("first ended"));
    AddToScene(Noting("first ended too"));
    // Both subscriptions share one lifetime object, which is made on demand.
    EXPECT_EQ(Scenes::FindAll<SceneLifetimeObject>().size(), 1u);
    SceneLifetimeObject& first = SceneLifetimeObject::Current();
    EXPECT_EQ(first.Name(), "SceneLifetimeObject");
    // This subscriber comes first and throws; the "this" note below proves that later ones are
    // still called.
    first.DestroyingThis()
        .Subscribe([] { throw InvalidOperationError("keeps nobody else from hearing"); })
        .KeepForever();
    first.ObserveDestroying().Subscribe([this](Unit) { notes.push_back("this"); }).KeepForever();
    const Disposable any = SceneLifetimeObject::DestroyingAny().Subscribe([this] { notes.push_back("any"); });

    Scene* second = Scenes::Create("Second");
    // AddToScene and Current follow the active scene, so the second scene must be active before
    // anything is added to it.
    Scenes::SetActive(*second);
    AddToScene(Noting("second ended"));
    EXPECT_NE(&SceneLifetimeObject::Current(), &first);

    Scenes::UnloadAsync(*scene);
    Step(2);
    // Observers of the destruction hear of it before the scene's subscriptions end, and those end
    // in the order they were added. "second ended" is absent because its scene is still loaded.
    EXPECT_THAT(notes, ElementsAre("this", "any", "first ended", "first ended too"));

    Scenes::UnloadAsync(*second);
    Step(2);
    EXPECT_EQ(notes.back(), "second ended");
    any.Dispose();
}

TEST_F(LifetimeTest, OneInstanceLivesAtATime) {
    auto* first = SceneObject::Create("First")->Add<Conductor>();
    SceneObject* spare = SceneObject::Create("Spare");
    // A handle and not a pointer, because the spare is gone after the next step and the handle
    // then turns false.
    const Handle<Conductor> second = spare->Add<Conductor>();
    EXPECT_TRUE(first->isAwake);
    // The second instance is switched off at once, with its whole object, and its OnAwake is never
    // run.
    EXPECT_FALSE(second->isAwake);
    EXPECT_FALSE(spare->IsActive());
    EXPECT_EQ(Conductor::Instance(), first);
    Step();
    EXPECT_FALSE(second);

    DestroyNow(&first->Owner());
    EXPECT_FALSE(Conductor::Instance());
    // Once the first is destroyed the place is free, so a newcomer becomes the instance in the
    // usual way.
    auto* third = SceneObject::Create("Third")->Add<Conductor>();
    EXPECT_TRUE(third->isAwake);
    EXPECT_EQ(Conductor::Instance(), third);
}

class Archive : public Singleton<Archive> {
public:
    Archive() { ++made; }
    inline static int made = 0;

protected:
    Archive* GetInstance() override {
        // Instance() is called while the choice is still being made, and must answer with the
        // object that is choosing instead of starting over.
        EXPECT_EQ(&Instance(), this) << "also while it is being filled";
        // The first object counts made to 1 and hands over to a second, which counts it to 2. From
        // then on an object would choose itself.
        return made == 1 ? new Archive() : this;
    }
};

TEST(Singletons, ChooseTheirInstanceOnce) {
    Archive& archive = Archive::Instance();
    EXPECT_EQ(&Archive::Instance(), &archive);
    EXPECT_EQ(Archive::made, 2);
}

TEST_F(LifetimeTest, WaitsForAnInitialization) {
    class Service : public Initializable {
    public:
        InitStatus GetInitStatus() const override { return status; }
        void Initialize(const InitArgs&) override { status = InitStatus::Pending; }
        InitStatus status = InitStatus::None;
    } service;
    const Observer<Initializable*> observer{
        [this](Initializable*) { notes.push_back("waiting"); }, {}, [this] { notes.push_back("ready"); }};
    WaitInitialization(service).Subscribe(observer).KeepForever();
    service.Initialize({});
    Step();
    service.status = InitStatus::Initialized;
    Step(2);
    EXPECT_THAT(notes, ElementsAre("waiting", "waiting", "ready"));
    // The service is ready by now, so the observer gets "ready" within Subscribe, with no step and
    // no further "waiting".
    WaitInitialization(service).Subscribe(observer).KeepForever();
    EXPECT_THAT(notes, ElementsAre("waiting", "waiting", "ready", "ready"));
}

TEST_F(LifetimeTest, ProvidersGiveWhatHasTheType) {
    SceneObject* object = SceneObject::Create("Provider");
    // Gives the same object whatever type is asked for, so the checks below depend on the helper
    // comparing types.
    const auto provide = [object](const TypeInfo&) { return object; };
    EXPECT_EQ(ProviderHelpers::GetMetadata<SceneObject>(provide), object);
    EXPECT_EQ(ProviderHelpers::GetMetadata<Listener>(provide, true), nullptr);
    // The null and the object of another type are passed over until the Transform is reached.
    EXPECT_EQ(ProviderHelpers::GetFirstMatch(TypeOf<Transform>(), {nullptr, object, &object->GetTransform()}),
              &object->GetTransform());
}

}  // namespace
