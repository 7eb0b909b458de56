/*
 * Takes pictures of a car and checks both the pixels and the sprites that are made from them. The
 * fixture lays out a scene with one sun, which later checks count. A window decides what an icon
 * is: without one it is the drawn picture from the metadata, with one it is a photograph, kept for
 * the next call. So the order of window and first call matters here.
 */
#include <algorithm>

#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Light.h"
#include "engine/platform/Window.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Toggle.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"
#include "vehicles/catalogue/icons/Photograph.h"

using namespace Vrumble;

class CarIconTest : public GameTest {
protected:
    CarIconTest() {
        Scenes::Create("Garage");
        Instantiate(*Assets::Load<SceneObject>("Light/Day"));
    }

    /// Pixels that a picture of the car alone has.
    static std::vector<Pixel> Photo(std::string_view skin) {
        return Photograph::Instance()->MakePhoto({.model = *Car().GetSkin(skin)}).pixels;
    }
    static const PlayableArcadeCarAsset& Car() { return VehicleCatalogue::GetVehicleAsset("Mamba"); }
};

TEST_F(CarIconTest, APlaceWithoutACameraBorrowsTheUsualOne) {
    const Window window("Icons", 100, 100);
    SceneObject& place = *SceneObject::Create("Studio");
    const auto* studio = place.Add<RenderEnvironment>();
    const auto shown = [&](Vector3 where) {
        const Image photo = Photograph::Instance()->MakePhoto(
            {.model = *Car().DefaultView(), .renderEnvironment = studio, .localPosition = where});
        // With the car behind the camera the count is 0, so fully opaque pixels come from the car.
        return std::ranges::count(photo.pixels, 255, &Pixel::a);
    };
    EXPECT_GT(shown({0, 0, 20}), 10'000);
    EXPECT_EQ(shown({0, 0, -20}), 0) << "behind the camera";
}

TEST_F(CarIconTest, ShowsTheCarAndLeavesNothingBehind) {
    const Window window("Icons", 100, 100);
    // Taken before the first photo, so that objects left over from either of the two show up as a
    // higher count.
    const std::size_t things = Scenes::FindAll<Transform>().size();
    const std::vector<Pixel> photo = Photo("default");
    // A corner pixel is empty, while the car must fill more than a fifth of the picture.
    EXPECT_EQ(photo.front().a, 0);
    EXPECT_GT(std::ranges::count(photo, 255, &Pixel::a), int(photo.size() / 5));
    EXPECT_NE(Photo("coral"), photo);
    EXPECT_EQ(Scenes::FindAll<Transform>().size(), things);
    EXPECT_EQ(Light::Suns().size(), 1u);

    // Whatever the scene looks like at that moment.
    Light::Suns().front()->SetColor(Color::Black());
    Instantiate(*Assets::Load<SceneObject>("Light/Dusk"));
    // A black sun and a second light in the scene must not change a single pixel.
    EXPECT_EQ(Photo("default"), photo);
}

TEST_F(CarIconTest, IsTakenOnceAndDrawnWhereNothingCanBeTaken) {
    Sprite* drawing = VehicleDataExtensions::GetIcon(Car(), false);
    EXPECT_EQ(drawing, Car().Metadata().Icon());
    EXPECT_EQ(Light::Suns().size(), 1u);

    const Window window("Icons", 100, 100);
    const Sprite* icon = VehicleDataExtensions::GetIcon(Car(), false);
    EXPECT_NE(icon, drawing);
    // The same pointer, not just an equal picture: the second call must not make another sprite.
    EXPECT_EQ(VehicleDataExtensions::GetIcon(Car(), false), icon);
    EXPECT_NE(VehicleDataExtensions::GetIcon(Car(), true), icon);
    const Sprite* skin = VehicleDataExtensions::GetSkinIcon(Car(), "coral");
    EXPECT_NE(skin, icon);
    EXPECT_NE(VehicleDataExtensions::GetSkinIcon(Car(), "default"), skin);
    const Sprite* blueprint = VehicleDataExtensions::GetBlueprintsIcon(Car());
    EXPECT_NE(blueprint, icon);
    EXPECT_NE(blueprint, Car().Metadata().BlueprintIcon());
}

TEST_F(CarIconTest, HasTheFormatsThatADeveloperChooses) {
    const Window window("Icons", 100, 100);
    // Asks anew each time, so that it sees the format in force at that moment.
    const auto format = [] { return VehicleDataExtensions::GetIcon(Car(), false)->GetTexture()->Format(); };
    SceneObject& panel = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/IconFormats"));
    panel.GetAllInChildren<DropDown>()[1]->SetValue(int(TextureFormat::Rgb565));
    // The chosen format waits for the toggle: until that is on, icons stay Rgba32.
    EXPECT_EQ(format(), TextureFormat::Rgba32);
    panel.GetInChildren<Toggle>()->SetOn(true);
    EXPECT_EQ(format(), TextureFormat::Rgb565);

    const SceneObject& next = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/IconFormats"));
    EXPECT_TRUE(next.GetInChildren<Toggle>()->IsOn());
    // The second panel shows what was chosen in the first, so the choice is kept outside the
    // panel.
    EXPECT_EQ(next.GetAllInChildren<DropDown>()[1]->Value(), int(TextureFormat::Rgb565));
    EXPECT_EQ(next.GetAllInChildren<DropDown>()[0]->Value(), 0);
}
