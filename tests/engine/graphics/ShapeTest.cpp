/*
 * Checks how shape files become meshes, how shapes and their parts are collected for drawing, and
 * that images survive being stored as PNG. Most tests write small shape files into a temporary
 * folder, point the asset root at it and load the mesh by name. The root is shared by the whole
 * program, so the fixture remembers it at the start and puts it back at the end. Geometry is
 * judged by volume, triangle count and the side that faces show, not by single vertices.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/drawing/DrawList.h"
#include "engine/platform/Files.h"

using namespace Engine;
using testing::HasSubstr;

namespace {

// Putting back the root is all the cleaning up that happens here, so tests that create scene
// objects destroy them on their own.
class ShapeTest : public GameTest {
protected:
    ~ShapeTest() override { Assets::SetRoot(root); }

    /// The mesh that one line of a shape's file makes.
    static const Mesh& Build(std::string_view solids) {
        // A new name for each call makes sure that no call gets a mesh loaded earlier under the
        // same name.
        static int number = 0;
        const std::string name = "Shape" + std::to_string(++number);
        // Made once and never destroyed, so the folder is there for every call in the run.
        static TemporaryFolder& folder = *new TemporaryFolder();
        Files::Write(folder / (name + ".shape"), "{ \"solids\": [" + std::string(solids) + "] }");
        // Needed in each call, because the fixture puts the old root back after every test.
        Assets::SetRoot(folder.path);
        return *Assets::Load<Mesh>(name);
    }

    // Taken when the fixture is made, before a test can change the root.
    std::filesystem::path root = Assets::Root();
};

/// Six times the volume inside; it only comes out right when every face looks outwards and none is missing.
float VolumeOf(const Mesh& mesh) {
    // Each triangle spans a tetrahedron with the origin, and its signed volume is a sixth of the
    // product added here. The corners (1, 0, 0), (0, 1, 0), (0, 0, 1) add 1, which is 1/6 in the
    // end. Faces turned towards the origin count negative, so for a closed mesh the sum doesn't
    // depend on where it stands.
    float volume = 0;
    // Only the first range of the first part is added up, so the mesh must consist of one part.
    const Mesh::Range range = mesh.Parts().front().ranges[0];
    for (std::size_t i = range.first; i < range.first + range.count; i += 3) {
        const auto at = [&](std::size_t k) { return mesh.Vertices()[mesh.Indices()[i + k]].position; };
        volume += Dot(at(0), Cross(at(1), at(2)));
    }
    return volume / 6;
}

TEST_F(ShapeTest, SolidsAreClosedAndLookOutwards) {
    // The numbers follow from geometry. Cutting the corners by 0.5 takes four prisms of 0.125
    // times 3 off the 24, leaving 22.5, and the eight-sided rest has 16 + 12 triangles. The
    // bevelled block has 12 triangles on faces, 24 on edges and 8 on corners. The notched outline
    // has an area of 10 and is given in both directions, since either must look outwards. A
    // cylinder with 4 sides is a square of area 2, and the lathe makes a pyramid: 2 times 3 / 3.
    const struct {
        const char* solid;
        float volume;
        int triangles;
    } cases[] = {
        {R"("solid": "box", "size": [2, 3, 4], "color": "#FFFFFF", "bottom": "#FFFFFF")", 24, 12},
        {R"("solid": "box", "size": [2, 3, 4], "color": "#FFFFFF", "bottom": "#FFFFFF", "turn": [20, 50, 70], "at": [5, 6, 7])",
         24, 12},
        {R"("solid": "box", "size": [2, 3, 4], "color": "#FFFFFF", "bottom": "#FFFFFF", "cornerCut": 0.5)", 22.5f, 28},
        {R"("solid": "block", "size": [2, 2, 2], "color": "#FFFFFF", "bevel": 0.001)", 8, 44},
        {R"("solid": "prism", "axis": "x", "outline": [[0, 0], [4, 0], [4, 4], [2, 1], [0, 4]], "color": "#FFFFFF")",
         10, 16},
        {R"("solid": "prism", "axis": "y", "outline": [[0, 4], [2, 1], [4, 4], [4, 0], [0, 0]], "color": "#FFFFFF")",
         10, 16},
        {R"("solid": "prism", "axis": "z", "from": 1, "to": -1, "outline": [[0, 0], [4, 0], [4, 4]], "color": "#FFFFFF")",
         16, 8},
        {R"("solid": "cylinder", "axis": "z", "sides": 4, "radius": 1, "length": 3, "color": "#FFFFFF")", 6, 12},
        {R"("solid": "lathe", "sides": 4, "rings": [[0, 1], [3, 0]], "color": "#FFFFFF", "bottom": "#FFFFFF")", 2, 6},
        {R"("solid": "bar", "from": [0, 0, 0], "to": [0, 5, 0], "thickness": 2, "color": "#FFFFFF", "startColor": "#FFFFFF", "endColor": "#FFFFFF")",
         20, 12},
    };
    for (const auto& [solid, volume, triangles] : cases) {
        SCOPED_TRACE(solid);
        const Mesh& mesh = Build(std::string("{") + solid + "}");
        EXPECT_NEAR(VolumeOf(mesh), volume, 0.03f);
        EXPECT_EQ(mesh.TriangleCount(), triangles);
        // Mirroring adds a second copy. Its triangles have to be turned round, or its volume would
        // be subtracted and the sum would be 0 instead of twice the volume.
        EXPECT_NEAR(VolumeOf(Build(std::string("{\"mirror\": true, ") + solid + "}")), 2 * volume, 0.06f);
    }
}

TEST_F(ShapeTest, MistakesAreToldWithTheirPlace) {
    // Unlike the cases above, these bring their own braces, as Build only puts the list around
    // them.
    const struct {
        const char* solid;
        const char* complaint;
    } cases[] = {
        {R"({ "solid": "blob" })", "there is no solid 'blob'"},
        {R"({ "solid": "box", "colour": "#FFFFFF" })", "colour"},
        {R"({ "solid": "box", "color": "hairo" })", "the palette has no 'hairo'"},
        {R"({ "solid": "prism", "outline": [[0, 0], [1, 1]], "color": "#FFFFFF" })", "3 points"},
    };
    for (const auto& [solid, complaint] : cases) {
        SCOPED_TRACE(solid);
        try {
            Build(solid);
            // Reached only if Build accepted the mistake; it ends the test at once.
            FAIL() << "it was taken";
        } catch (const DataError& error) {
            // The message has to lead to the spot: the file, the index of the solid and what is
            // wrong with it.
            EXPECT_THAT(error.what(), AllOf(HasSubstr(".shape"), HasSubstr("solids[0]"), HasSubstr(complaint)));
        }
    }
}

TEST_F(ShapeTest, AShapeCanBeLikeAnotherInOtherColours) {
    const TemporaryFolder folder;
    Files::Write(folder / "Car.shape",
                 R"({ "colors": { "body": "#FF0000" }, "solids": [{ "solid": "box", "color": "body" }] })");
    // Takes over the solids of the other file and changes only what the name body stands for.
    Files::Write(folder / "BlueCar.shape", R"({ "like": "@Car", "colors": { "body": "#0000FF" } })");
    // These two refer to each other, which has to end in an error and not in endless loading.
    Files::Write(folder / "Hen.shape", R"({ "like": "@Egg" })");
    Files::Write(folder / "Egg.shape", R"({ "like": "@Hen" })");
    Assets::SetRoot(folder.path);
    EXPECT_EQ(Assets::Load<Mesh>("Car")->Vertices()[0].color, Mesh::PackColor({1, 0, 0}));
    EXPECT_EQ(Assets::Load<Mesh>("BlueCar")->Vertices()[0].color, Mesh::PackColor({0, 0, 1}));
    EXPECT_THROW(Assets::Load<Mesh>("Hen"), DataError);
}

TEST_F(ShapeTest, AShapeCanStandInAnother) {
    const TemporaryFolder folder;
    Files::Write(folder / "Sign.shape", R"({ "colors": { "paint": "#FF0000" }, "solids": [
        { "solid": "box", "part": "board", "at": [1, 0, 0], "size": [1, 1, 1], "color": "paint" }] })");
    // The sign is turned, doubled in size, mirrored, recoloured and renamed in one go, next to a
    // plain box that takes only defaults.
    Files::Write(folder / "Shop.shape", R"({ "solids": [
        { "solid": "shape", "shape": "@Sign", "part": "roof", "at": [0, 4, 0], "turn": [0, 90, 0], "scale": [2, 2, 2],
          "mirror": true, "colors": { "paint": "#0000FF" } },
        { "solid": "box" }] })");
    Files::Write(folder / "Street.shape",
                 R"({ "solids": [{ "solid": "shape", "shape": "@Shop", "at": [0, 0, 10] }] })");
    Files::Write(folder / "Mirrors.shape", R"({ "solids": [{ "solid": "shape", "shape": "@Mirrors" }] })");
    Assets::SetRoot(folder.path);
    const Mesh& shop = *Assets::Load<Mesh>("Shop");
    EXPECT_EQ(shop.FindPart("board"), nullptr) << "all of it belongs to the part that it is";
    // The middle of the board is at (1, 0.5, 0) in its own file, as a box stands on its place.
    // Doubled it is (2, 1, 0), turned (0, 1, -2) and raised by 4 it is (0, 5, -2). There x is 0,
    // so the mirrored copy falls onto the first and the size stays 2.
    const Bounds sign = shop.FindPart("roof")->bounds;
    EXPECT_EQ(sign.center, Vector3(0, 5, -2)) << "a quarter turn to the right brings its right side to the back";
    EXPECT_EQ(sign.size, Vector3(2, 2, 2));
    EXPECT_EQ(shop.Vertices()[0].color, Mesh::PackColor({0, 0, 1}));
    // Both solids are convex, so each face must point away from the middle of its own solid. The
    // sign begins at a height of 4 and the box ends at 1, hence 3 tells them apart.
    for (std::size_t i = 0; i < shop.Indices().size(); i += 3) {
        const auto corner = [&](std::size_t k) { return shop.Vertices()[shop.Indices()[i + k]].position; };
        const Vector3 outwards = Cross(corner(1) - corner(0), corner(2) - corner(0));
        const Vector3 middle = corner(0).y > 3 ? sign.center : Vector3(0, 0.5f, 0);
        EXPECT_GT(Dot(outwards, corner(0) - middle), 0) << "triangle " << i / 3 << " shows its back";
    }
    // The street holds the shop, which holds the sign, so this goes two levels deep.
    EXPECT_EQ(Assets::Load<Mesh>("Street")->GetBounds().center.z, 10 + shop.GetBounds().center.z);
    // A shape that contains itself has no end and must be refused.
    EXPECT_THROW(Assets::Load<Mesh>("Mirrors"), DataError);
}

TEST_F(ShapeTest, PartsAreShownOnTheirOwnAndLeftOut) {
    Scenes::Create("Test");
    auto* car = Assets::Load<Mesh>("Shapes/Cars/Juggernaut");
    auto* wheel = SceneObject::Create("Wheel")->Add<Shape>();
    wheel->SetMesh(car);
    wheel->SetPart("wheel0");
    EXPECT_EQ(wheel->LocalBounds().center, Vector3()) << "it turns about its own middle";
    EXPECT_NEAR(wheel->LocalBounds().size.y, 0.81f, 0.02f);

    auto* body = SceneObject::Create("Body")->Add<Shape>();
    body->SetMesh(car);
    // The body lacks all four wheels and one wheel is drawn on its own, so together they are the
    // car less three wheels.
    body->SetWithout({"wheel0", "wheel1", "wheel2", "wheel3"});
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->GetTransform().SetPosition({0, 0, -20});
    DrawList list;
    // The last argument is the budget of triangles, here too large to matter.
    list.CollectPicture(camera->GetView(), 720, 100'000);
    EXPECT_EQ(list.Instances().size(), 2u);
    EXPECT_LT(list.TriangleCount(), car->TriangleCount()) << "three wheels are left out";
    DestroyNow(&wheel->Owner());
    DestroyNow(&body->Owner());
    DestroyNow(&camera->Owner());
}

TEST_F(ShapeTest, CrowdedPicturesKeepToTheBudget) {
    Scenes::Create("Test");
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    // Without perspective the distance doesn't change how large a thing appears, so all the crates
    // are equally small although they stand in a long row.
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(12);
    auto* hedge = Assets::Load<Mesh>("Shapes/Props/Hedge");
    auto* tiny = Assets::Load<Mesh>("Shapes/Props/Crate");
    std::vector<SceneObject*> objects;
    for (int i = 0; i < 200; ++i) {
        auto* shape = SceneObject::Create("Thing")->Add<Shape>();
        shape->SetMesh(i % 2 ? hedge : tiny);
        shape->GetTransform().SetPosition({0, 0, 10.f + static_cast<float>(i)});
        objects.push_back(&shape->Owner());
    }
    DrawList list;
    // Even and odd numbers share the 200 objects equally, 100 for each mesh. A budget of exactly
    // this sum is still enough for full detail.
    const int full = 100 * (hedge->TriangleCount() + tiny->TriangleCount());
    list.CollectPicture(camera->GetView(), 720, full);
    EXPECT_EQ(list.TriangleCount(), full);
    // The small ones get plainer first.
    list.CollectPicture(camera->GetView(), 720, full - 1);
    // One triangle too many makes all 100 crates plain, while the larger hedges keep their detail.
    EXPECT_EQ(list.TriangleCount(), 100 * (hedge->TriangleCount() + tiny->TriangleCount(MeshDetail::Plain)));
    for (SceneObject* object : objects) DestroyNow(object);
    DestroyNow(&camera->Owner());
}

TEST(Images, ComeBackFromPngAsTheyWere) {
    const TemporaryFolder folder;
    Image image(3, 2);
    // The six pixels differ in red, from 0 to 200, and in alpha, from 255 down to 5. Colours must
    // come back exactly even where they are nearly transparent.
    for (std::size_t i = 0; i < image.pixels.size(); ++i)
        image.pixels[i] = Pixel(static_cast<std::uint8_t>(40 * i), 7, 200, static_cast<std::uint8_t>(255 - 50 * i));
    image.WritePng(folder / "picture.png");
    const Image back = Image::ReadPng(folder / "picture.png");
    EXPECT_EQ(back.width, 3);
    EXPECT_EQ(back.pixels, image.pixels);

    Files::Write(folder / "broken.png", "no picture");
    EXPECT_THROW(Image::ReadPng(folder / "broken.png"), DataError);
}

}  // namespace
