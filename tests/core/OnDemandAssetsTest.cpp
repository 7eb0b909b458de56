/*
 * Checks loading of assets on demand, by reference, by address, as a collection or through an
 * asset that names the way. A first request returns before anything has arrived; callbacks come
 * during later frames, so the tests step the game and then look at what was received. Later
 * requests for a loaded asset are answered within the call. Callbacks also come for a failed load,
 * with null, and a failure is not remembered as a result.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "core/assets/AddressableHelper.h"
#include "core/assets/LoadingPathAsset.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/ui/SpriteImage.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

class Avatar : public Asset {
    REFLECT_CLASS(Avatar, BASES(Asset) FIELDS(rank))
    int rank = 0;
};

class Badge : public Asset {
    REFLECT_CLASS(Badge, BASES(Asset))
};

class OnDemandAssetsTest : public GameTest {
protected:
    // Each asset is a JSON file whose type decides the class, and different ranks tell them apart
    // in the received list.
    OnDemandAssetsTest() {
        Assets::SetRoot(resources.path);
        Write("Avatars/Fox", R"({"type": "Avatar", "rank": 3})");
        Write("Avatars/Owl", R"({"type": "Avatar", "rank": 4})");
        Write("Badges/Gold", R"({"type": "Badge"})");
        hearing = Console::Written().Subscribe([this](const Console::Message& message) {
            // Ordinary messages are left out, so errors holds warnings and worse.
            if (message.type != LogType::Log) errors.push_back(message.text);
        });
    }
    ~OnDemandAssetsTest() override { hearing.Dispose(); }

    void Write(const std::string& path, const std::string& json) { Files::Write(resources / (path + ".json"), json); }

    /// Notes the rank of what comes, 0 for nothing.
    std::function<void(Avatar*)> Receiving() {
        return [this](Avatar* avatar) { received.push_back(avatar ? avatar->rank : 0); };
    }

    TemporaryFolder resources;
    std::vector<int> received;
    std::vector<std::string> errors;
    Disposable hearing;
};

TEST_F(OnDemandAssetsTest, OneLoadServesEveryRequestForAReference) {
    const AssetReference fox("Avatars/Fox");
    EXPECT_EQ(AddressableHelper::LoadAssetAsync<Avatar>(fox, Receiving()), RequestInitResult::Requested);
    // Joins the load already under way; both callbacks are called when it ends, hence 3 twice.
    EXPECT_EQ(AddressableHelper::LoadAssetAsync<Avatar>(fox, Receiving()), RequestInitResult::AlreadyLoading);
    EXPECT_THAT(received, ElementsAre()) << "nothing comes within the call";
    Step(3);
    EXPECT_THAT(received, ElementsAre(3, 3));
    // No step is needed here: the callback is called before LoadAssetAsync returns.
    EXPECT_EQ(AddressableHelper::LoadAssetAsync<Avatar>(fox, Receiving()), RequestInitResult::AlreadyCompleted);
    EXPECT_THAT(received, ElementsAre(3, 3, 3));

    const std::string log = *Files::Read(Files::DataFolder() / "logs/ui.log");
    EXPECT_THAT(log, testing::HasSubstr("asset reference Avatars/Fox load request has result AlreadyLoading"));
}

TEST_F(OnDemandAssetsTest, APictureGoesToItsImageWhileThatIsThere) {
    Image(4, 2).WritePng(resources / "Avatars/Face.png");
    Assets::SetRoot(resources.path);
    const auto makeImage = [] { return RectTransform::Create("Image")->Owner().Add<SpriteImage>(); };
    SpriteImage *shown = makeImage(), *gone = makeImage();
    AddressableHelper::LoadSprite("Avatars/Face", *shown);
    AddressableHelper::LoadSprite("Avatars/Face", *gone);
    // The image goes while its picture is still loading, so the arriving sprite must not be put
    // into a destroyed object.
    DestroyNow(&gone->Owner());
    Step(3);
    ASSERT_TRUE(shown->GetSprite());
    // The picture is 4 by 2 pixels and the sprite covers all of it.
    EXPECT_EQ(shown->GetSprite()->Part().size, Vector2(4, 2));

    // There is no such file, and a failed load must not clear the image.
    AddressableHelper::LoadSprite("Avatars/Nobody", *shown);
    Step(3);
    EXPECT_TRUE(shown->GetSprite()) << "it keeps the last one";
}

TEST_F(OnDemandAssetsTest, AFailedLoadIsTriedAgain) {
    const AssetReference wolf("Avatars/Wolf");
    const auto request = [&](const char* way) {
        SCOPED_TRACE(way);
        if (*way == 'r') {
            // Requested is expected the second time as well: after a failure the reference starts
            // afresh and is neither loading nor completed.
            EXPECT_EQ(AddressableHelper::LoadAssetAsync<Avatar>(wolf, Receiving()), RequestInitResult::Requested);
        } else {
            AddressableHelper::LoadObject<Avatar>(wolf.Path(), Receiving());
        }
        Step(3);
    };
    request("reference");
    request("address");
    // Each failed request still calls back, with null, which is noted as 0.
    EXPECT_THAT(received, ElementsAre(0, 0));
    Write("Avatars/Wolf", R"({"type": "Avatar", "rank": 7})");
    // The file appears only after both requests have failed, and the root is set again before they
    // are repeated.
    Assets::SetRoot(resources.path);
    request("reference");
    request("address");
    EXPECT_THAT(received, ElementsAre(0, 0, 7, 7));
}

TEST_F(OnDemandAssetsTest, AddressesAreLoadedOnce) {
    AddressableHelper::LoadObject<Avatar>("Avatars/Owl", Receiving());
    EXPECT_THAT(received, ElementsAre());
    Step(3);
    AddressableHelper::LoadObject<Avatar>("Avatars/Owl", Receiving());
    // The second call adds its 4 without a step, since the address is loaded already.
    EXPECT_THAT(received, ElementsAre(4, 4));
    // The asset is an Avatar and already there, so asking for a Badge fails within the call, even
    // without a callback.
    EXPECT_THROW(AddressableHelper::LoadObject<Badge>("Avatars/Owl", nullptr), ConversionError);
}

TEST_F(OnDemandAssetsTest, CollectionsCallBackOnce) {
    int calls = 0;
    const auto count = [&] { ++calls; };
    const std::vector<AssetReference> references{AssetReference("Avatars/Fox"), AssetReference("Badges/Gold"),
                                                 AssetReference("Avatars/Missing")};
    // Each number picks the type for the reference at the same position: 0 is Avatar and 1 is
    // Badge. The third asset is missing, yet the collection still finishes and calls back once.
    AddressableHelper::LoadAssetCollection<Avatar, Badge>({0, 1, 0}, references, count);
    EXPECT_EQ(calls, 0);
    Step(6);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(OnDemand::Find(references[1]).Result<Badge>());

    // The missing asset may have left messages that do not belong to the next check.
    errors.clear();
    // Two numbers for three references here, and below a 2 where only types 0 and 1 exist. Both
    // are reported on the console and the callback is not called, so calls stays 1.
    AddressableHelper::LoadAssetCollection<Avatar, Badge>({0, 1}, references, count);
    AddressableHelper::LoadAssetCollection<Avatar, Badge>({0, 2, 0}, references, count);
    Step(6);
    EXPECT_EQ(calls, 1);
    EXPECT_THAT(errors, ElementsAre("LoadAssetCollection exeption!", "LoadAssetCollection exeption!"));
}

TEST_F(OnDemandAssetsTest, DesignersChooseTheWay) {
    Write("Prefabs/Window", R"({"name": "Window"})");
    Write("OnDemand", R"({"type": "AddesableLoadingPathAsset", "reference": "@Prefabs/Window"})");
    Write("BuiltIn", R"({"type": "ResourcesLoadingPathAsset", "path": "Prefabs/Window"})");
    std::vector<std::string> names;
    for (const char* path : {"OnDemand", "BuiltIn"}) {
        // Loaded as the common base; the type in the file decides which way Load takes.
        auto* asset = Assets::Load<LoadingPathAsset>(path);
        ASSERT_TRUE(asset) << path;
        asset->Load([&](Object* object) { names.push_back(object->Name()); });
        // A caller may load without wanting to hear of it.
        asset->Load(nullptr);
        Step(3);
    }
    EXPECT_THAT(names, ElementsAre("Window", "Window"));
}

}  // namespace
