/*
 * Draws a shape file of three coloured boxes through the asset loader as a sprite, then reads
 * pixels back from its texture. The colours at four points show which side the viewer stands on,
 * that nearer boxes hide farther ones, and that the margin stays transparent.
 */
#include "TemplatesTest.h"
#include "engine/graphics/Texture.h"
#include "engine/ui/Sprite.h"

namespace Engine {
namespace {

using ToyDrawingTest = TemplatesTest;

TEST_F(ToyDrawingTest, AShapeCanBeUsedAsASprite) {
    WriteTemplate("Nothing", "{}");
    std::filesystem::create_directories(resources / "Shapes");
    // Red towards the viewer's left, blue in front of a green one.
    std::ofstream(resources / "Shapes/Toy.shape") << R"({ "solids": [
        { "solid": "box", "at": [0.5, 0, 0], "size": [1, 2, 1], "color": "#FF0000" },
        { "solid": "box", "at": [-0.5, 0, 0], "size": [1, 2, 1], "color": "#00FF00" },
        { "solid": "box", "at": [-0.5, 0, 1], "size": [1, 1, 1], "color": "#0000FF" } ] })";
    // The file must be complete by now: the temporary stream above closes it at the end of its
    // statement.
    Assets::SetRoot(resources.path);
    const Sprite* sprite = Assets::Load<Sprite>("Shapes/Toy");
    ASSERT_TRUE(sprite);
    const Image image = sprite->GetTexture()->ReadPixels();
    const auto colorAt = [&](float x, float y) {
        // The arguments are shares of the image's size and must stay below 1, or the index would
        // leave the image.
        const Pixel pixel = image.At(int(x * float(image.width)), int(y * float(image.height)));
        return pixel.a == 0                             ? "clear"
               : pixel.r > pixel.g && pixel.r > pixel.b ? "red"
               : pixel.g > pixel.b                      ? "green"
                                                        : "blue";
    };
    EXPECT_STREQ(colorAt(0.35f, 0.5f), "red");
    // The blue box is half as high as the green one behind it, so green shows above it.
    EXPECT_STREQ(colorAt(0.65f, 0.7f), "green");
    EXPECT_STREQ(colorAt(0.65f, 0.2f), "blue");
    EXPECT_STREQ(colorAt(0.01f, 0.5f), "clear");
}

}  // namespace
}  // namespace Engine
