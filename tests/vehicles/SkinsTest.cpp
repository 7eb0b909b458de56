/*
 * Checks how a car takes on skins, in the showroom and as a created vehicle, and how display
 * colours are read from a texture. Reskinning swaps the view inside the standing representation,
 * and once that is destroyed there is no skin to name. The cars come from one catalogue asset that
 * the fixture looks up.
 */
#include "DrivenCar.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/graphics/Texture.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/skins/PlayableVehicleRepresentation.h"
#include "vehicles/catalogue/skins/SkinInfo.h"

using namespace Vrumble;

class SkinsTest : public PhysicsTest {
protected:
    const PlayableArcadeCarAsset& mamba = VehicleCatalogue::GetVehicleAsset("Mamba");
};

TEST_F(SkinsTest, ShowroomCarsChangeClothesAndPlaces) {
    PlayableVehicleRepresentation car(mamba, {});
    EXPECT_EQ(car.SkinName(), "default");
    car.Reskin(*mamba.GetSkin("coral"));
    EXPECT_EQ(car.SkinName(), "coral");
    // The old view is removed, not covered: one view is left after the change.
    EXPECT_EQ(car.Representation().GetTransform()->Owner().GetAllInChildren<IVehicleView>().size(), 1u);
    // A bare object is refused before the coral skin is touched, so the car keeps what it wore.
    EXPECT_THROW(car.Reskin(*SceneObject::Create("hat")), ArgumentError);
    EXPECT_EQ(car.SkinName(), "coral");

    EXPECT_EQ(car.PlaceRepresentation(Vector3(0, 0, 9)).Position().z, 9);
    Step();
    EXPECT_EQ(Scenes::FindAll<VehiclePhysicalModel>().size(), 1u);
    EXPECT_TRUE(car.HasRepresentation());
    EXPECT_TRUE(car.Representation().Destroy());
    Step();
    EXPECT_FALSE(car.Representation().Destroy());
    EXPECT_FALSE(car.HasRepresentation());
    EXPECT_EQ(car.SkinName(), "");
}

TEST_F(SkinsTest, CarsTellWhatTheyWear) {
    const VehicleController& car = mamba.CreateVehicle({.skinName = "coral"});
    EXPECT_EQ(SkinInfoExtensions::GetSkinInfo(&car).ToString(), "Mamba.coral");
    EXPECT_EQ(SkinInfoExtensions::GetSkinInfo(nullptr).ToString(), ".");
}

TEST_F(SkinsTest, TakeTheirColoursFromATexture) {
    const Pixel red(255, 0, 0), blue(0, 0, 255), white(255, 255, 255);
    Texture& texture = *Assets::Create<Texture>("hull");
    Image image(6, 1, white);
    image.pixels = {white, blue, white, red, red, white};
    texture.SetPixels(image);
    // White is ignored although it has three pixels of six. Red comes first with two pixels and
    // blue second with one, even though blue stands further left; without blue the second colour
    // is clear.
    SkinDisplayInfo info = SkinDisplayInfo::FromTexture(&texture);
    EXPECT_EQ(info.first, Color(red));
    EXPECT_EQ(info.second, Color(blue));
    image.pixels[1] = white;
    texture.SetPixels(image);
    EXPECT_EQ(SkinDisplayInfo::FromTexture(&texture).second, Color::Clear());
}
