/*
 * Draws small scenes into a 100 by 100 texture and checks single pixels of the result. The fixture
 * builds a scene with a light and a camera; a test adds shapes, lets the camera draw, copies the
 * texture into the picture and asks for colours by their place on the ground. Drawing doesn't
 * refresh that copy, so the pixels have to be read again after each draw. The last test draws to
 * the window instead and captures that.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/graphics/Shape.h"
#include "engine/platform/Window.h"

using namespace Engine;

namespace {

/// Looks straight down on the middle of the world: 10 m across, one pixel for each 10 cm.
class DrawingTest : public GameTest {
protected:
    // The window is made by the first test and never destroyed, so all later tests draw with the
    // same one.
    DrawingTest() {
        // What was made for one window can't be drawn in the next.
        [[maybe_unused]] static const Window& window = *new Window("Test", 100, 100);
        Scenes::Create("Test");
        Instantiate(*Assets::Load<SceneObject>("Light/Day"));
        camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->SetOrthographic(true);
        // This is half the height of the view: 10 m on 100 pixels give the 10 pixels a metre that
        // At counts with.
        camera->SetOrthographicSize(5);
        camera->SetFocus(50);
        // Where nothing is drawn all four channels stay 0, which tells empty places from dark
        // ones.
        camera->SetBackground(Color::Clear());
        camera->GetTransform().SetPosition({0, 50, 0});
        camera->GetTransform().SetRotation(Quaternion::Euler(90, 0, 0));
        texture = Assets::Create<RenderTexture>("Picture");
        texture->SetUp(100, 100);
        camera->SetTarget(texture);
    }
    ~DrawingTest() override {
        // Unloading is asynchronous, so a frame is stepped for it before the next test makes its
        // scene.
        Scenes::UnloadAsync(*Scenes::Active());
        Step();
    }

    static Shape& Add(const char* shape, Vector3 place = {}) {
        auto* object = SceneObject::Create(shape)->Add<Shape>();
        object->SetMesh(Assets::Load<Mesh>(shape));
        object->GetTransform().SetPosition(place);
        return *object;
    }

    /// What the camera sees at a place on the ground, x to the right and z up.
    Pixel At(float x, float z) const {
        // The origin is in the middle of the picture: At(-2, 0) is column 30, row 50. Places have
        // to stay less than 5 m from the middle.
        return picture.At(static_cast<int>(50 + x * 10), static_cast<int>(50 + z * 10));
    }

    Camera* camera;
    RenderTexture* texture;
    Image picture;
};

// Each colour channel may be off by 2 for rounding, but alpha must match exactly, so a hole can't
// pass for a dark colour. The text must be one that FromHtml reads, as its result is dereferenced
// at once.
MATCHER_P(IsAbout, color, "") {
    const Pixel wanted(*Color::FromHtml(color));
    const auto isNear = [](int a, int b) { return std::abs(a - b) <= 2; };
    return isNear(arg.r, wanted.r) && isNear(arg.g, wanted.g) && isNear(arg.b, wanted.b) && arg.a == wanted.a;
}

TEST_F(DrawingTest, TopsShowTheirOwnColourAndNothingElseIsThere) {
    Add("Shapes/Props/Crate");
    ASSERT_TRUE(camera->Draw());
    picture = texture->ReadPixels();
    EXPECT_THAT(At(0, 0), IsAbout("#C98A4E"));
    for (const float side : {-2.f, 2.f}) {
        EXPECT_EQ(At(side, 0), Pixel(0, 0, 0, 0));
        EXPECT_EQ(At(0, side), Pixel(0, 0, 0, 0));
    }
}

TEST_F(DrawingTest, ThingsThrowShadowsAwayFromTheSun) {
    Add("Shapes/Ground/Road");
    Shape& crate = Add("Shapes/Props/Crate", {0, 1, 0});
    ASSERT_TRUE(camera->Draw());
    picture = texture->ReadPixels();
    // The sun stands in the south-west, and the crate floats.
    const Pixel shade = At(1, 0.7f);
    EXPECT_THAT(At(-1, -0.7f), IsAbout("#666B99"));
    // Lit road has 0x66 = 102 in red, so less than 80 means shadow, here to the north-east of the
    // crate.
    EXPECT_LT(shade.r, 80);

    // Only the casting changes. If the same place returns to the colour of lit road, the darkness
    // came from the crate.
    crate.SetCastsShadow(false);
    ASSERT_TRUE(camera->Draw());
    picture = texture->ReadPixels();
    EXPECT_THAT(At(1, 0.7f), IsAbout("#666B99"));
}

TEST_F(DrawingTest, LampsBrightenTheGroundMostInTheirMiddle) {
    Add("Shapes/Ground/Road");
    auto* lamp = SceneObject::Create("Lamp")->Add<Light>();
    lamp->SetKind(LightKind::Lamp);
    lamp->SetColor({1, 0, 0});
    lamp->SetIntensity(1.4f);
    ASSERT_TRUE(camera->Draw());
    picture = texture->ReadPixels();
    // The lamp is purely red: 102 times 2.4 is 245 = 0xF5, while green and blue stay those of the
    // bare road.
    EXPECT_THAT(At(0, 0), IsAbout("#F56B99")) << "1 + 1.4 times as red";
    EXPECT_LT(At(1.5f, 0).r, 0xE6);
}

TEST_F(DrawingTest, WhatIsFadedHasHolesAndKeepsItsColour) {
    auto* faded = Assets::Create<Material>("Faded");
    faded->SetNumber("fade", 0.5f);
    Shape& road = Add("Shapes/Ground/Road");
    road.SetSharedMaterial(faded);
    ASSERT_TRUE(camera->Draw());
    picture = texture->ReadPixels();
    std::vector<Pixel> patch;
    // Takes 4 by 4 neighbouring pixels. Half of the 16 must be missing entirely and the other half
    // keep their full colour, so fading leaves pixels out instead of blending them.
    for (int i = 0; i < 16; ++i) patch.push_back(picture.At(38 + i % 4, 42 + i / 4));
    EXPECT_THAT(patch, testing::Contains(Pixel(0, 0, 0, 0)).Times(8));
    EXPECT_THAT(patch, testing::Contains(IsAbout("#666B99")).Times(8));
}

TEST_F(DrawingTest, MaterialsRecolourOneObjectOrAll) {
    Shape& left = Add("Shapes/Ground/Junction", {-6, 0, 0});
    Shape& right = Add("Shapes/Ground/Junction", {6, 0, 0});
    auto* shared = Assets::Create<Material>("Shared");
    left.SetSharedMaterial(shared);
    right.SetSharedMaterial(shared);
    const auto draw = [&] {
        ASSERT_TRUE(camera->Draw());
        picture = texture->ReadPixels();
    };
    // With a tint of 1 the material's colour replaces that of the mesh.
    shared->SetNumber("tint", 1);
    shared->SetColor(*Color::FromHtml("#FF6A13"));
    draw();
    EXPECT_THAT(At(-3, 0), IsAbout("#FF6A13"));
    EXPECT_THAT(At(3, 0), IsAbout("#FF6A13"));

    // GetMaterial gives the left object a material of its own, so the change doesn't reach the
    // right one, which still holds the shared one.
    left.GetMaterial()->SetColor(*Color::FromHtml("#2C4BDB"));
    draw();
    EXPECT_THAT(At(-3, 0), IsAbout("#2C4BDB"));
    EXPECT_THAT(At(3, 0), IsAbout("#FF6A13"));
    EXPECT_EQ(right.SharedMaterial(), shared);

    // Own values lie over the shared material without changing it; once they are cleared, its
    // orange is back.
    MaterialValues own;
    own.SetColor(*Color::FromHtml("#8FCB4E"));
    right.SetOwnValues(own);
    draw();
    EXPECT_THAT(At(3, 0), IsAbout("#8FCB4E"));
    right.ClearOwnValues();
    draw();
    EXPECT_THAT(At(3, 0), IsAbout("#FF6A13"));
}

TEST_F(DrawingTest, FacesWearTexturesUpright) {
    Image image(2, 2);
    // The first pixel belongs to the lower left corner and rows go upwards: red and green below,
    // blue and white above.
    image.pixels = {Pixel(255, 0, 0), Pixel(0, 255, 0), Pixel(0, 0, 255), Pixel(255, 255, 255)};
    auto* picture2x2 = Assets::Create<Texture>("Corners");
    picture2x2->SetPixels(image);
    auto* material = Assets::Create<Material>("Painted");
    material->SetMainTexture(picture2x2);
    Shape& square = Add("Shapes/Ground/Junction");
    square.SetSharedMaterial(material);
    const auto draw = [&] {
        ASSERT_TRUE(camera->Draw());
        picture = texture->ReadPixels();
    };
    // The colours of the road shine through, but each corner has its own.
    draw();
    EXPECT_GT(At(-4, -4).r, At(-4, -4).g + 50);
    EXPECT_GT(At(4, -4).g, At(4, -4).r + 50);
    EXPECT_GT(At(-4, 4).b, At(-4, 4).r + 50);
    // Mirroring in x brings the red corner from the left to the right. It also reverses the order
    // of each triangle's corners, and the top must still be drawn.
    square.GetTransform().SetLocalScale({-1, 1, 1});
    draw();
    EXPECT_GT(At(4, -4).r, At(4, -4).g + 50) << "a mirrored object is seen from the same side";
}

TEST_F(DrawingTest, EveryFormatCanBeDrawnInto) {
    Add("Shapes/Ground/Junction");
    // Goes through the values listed for the type, so a new format is tested without a change
    // here.
    for (const EnumerationValue& format : TypeOf<TextureFormat>().values) {
        SCOPED_TRACE(format.name);
        for (const int samples : {1, 4}) {
            texture->SetUp(100, 100, static_cast<TextureFormat>(format.value), 3);
            texture->SetSamples(samples);
            ASSERT_TRUE(camera->Draw());
            const Pixel middle = texture->ReadPixels().At(50, 50);
            // One expected value has to serve all the formats, hence a wider tolerance than in
            // IsAbout.
            EXPECT_NEAR(middle.r, 0x72, 9);
            EXPECT_EQ(middle.a, 255);
        }
    }
}

TEST_F(DrawingTest, TheScreenCanBeTakenLarger) {
    // Without a target the camera draws to the window. That is 100 pixels wide, so a capture three
    // times as large has its middle at 150.
    camera->SetTarget(nullptr);
    Add("Shapes/Ground/Junction");
    Step();
    EXPECT_THAT(Painter::Capture().At(50, 50), IsAbout("#7277A6"));
    const Image large = Painter::Capture(3);
    EXPECT_EQ(large.width, 300);
    EXPECT_THAT(large.At(150, 150), IsAbout("#7277A6"));
}

}  // namespace
