/*
 * Checks how a camera turns points of the world into places in its picture and back, and whether
 * points and shapes count as visible, without drawing anything. The fixture gives each test a
 * scene, a display twice as wide as high and one camera. MakeCube adds shapes whose mesh has
 * bounds but no geometry, which is enough for these answers.
 */
#include "engine/graphics/Camera.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Shape.h"
#include "engine/platform/Display.h"

using namespace Engine;

namespace {

class CameraTest : public GameTest {
protected:
    CameraTest() {
        Scenes::Create("Test");
        Display::SetSize(200, 100);
        camera = SceneObject::Create("Camera")->Add<Camera>();
    }

    // IsInView is asked without naming a camera, so one left over could answer for the next test.
    ~CameraTest() override { DestroyNow(&camera->Owner()); }

    /// A cube of 2 m.
    static Shape& MakeCube(Vector3 position) {
        // Made once and shared by the cubes of all tests.
        static Mesh& mesh = *Assets::Create<Mesh>("Cube");
        mesh.Set({}, {}, {{"", Bounds({}, {2, 2, 2}), {}}});
        auto* shape = SceneObject::Create("Cube")->Add<Shape>();
        shape->SetMesh(&mesh);
        shape->GetTransform().SetPosition(position);
        return *shape;
    }

    Camera* camera;
};

TEST_F(CameraTest, FindsPointsInThePictureAndBack) {
    for (const bool isOrthographic : {false, true}) {
        SCOPED_TRACE(isOrthographic);
        camera->SetOrthographic(isOrthographic);
        camera->SetOrthographicSize(5);
        camera->SetFieldOfView(90);
        camera->GetTransform().SetPosition({1, 2, 3});
        camera->GetTransform().SetRotation({});
        // At 5 m both pictures are 10 m high and 20 m wide.
        EXPECT_EQ(camera->ToViewport({1, 2, 8}), Vector3(0.5f, 0.5f, 5));
        // From the camera at (1, 2, 3) this point lies 10 m right, 5 m up and 5 m ahead: the upper
        // right corner. The third number of the result is the distance ahead.
        EXPECT_EQ(camera->ToViewport({11, 7, 8}), Vector3(1, 1, 5));
        // 10 m to the left and 5 m down is the corner where screen positions begin.
        EXPECT_EQ(camera->ToScreen({-9, -3, 8}), Vector3(0, 0, 5));

        camera->GetTransform().SetRotation(Quaternion::Euler(48, 322, 0));
        const Vector3 point(4, 0, 9);
        const Vector3 seen = camera->ToScreen(point);
        // The distance kept in the third number is what leads back to the same point.
        EXPECT_LT(Distance(camera->FromScreen(seen), point), 1e-4f);
        const Camera::Ray ray = camera->RayThrough(Vector2(seen.x, seen.y));
        // The cross product vanishes when the point lies on the ray, whatever its distance from
        // the origin.
        EXPECT_LT(Cross(point - ray.origin, ray.direction).Length(), 1e-3f);
    }
}

TEST_F(CameraTest, SeesWhatIsInItsPicture) {
    camera->SetReach(1, 50);
    for (const bool isOrthographic : {false, true}) {
        SCOPED_TRACE(isOrthographic);
        camera->SetOrthographic(isOrthographic);
        camera->SetOrthographicSize(5);
        camera->SetFieldOfView(90);
        // At 5 m the picture reaches 10 m to each side and 5 m up and down, for both kinds of
        // camera.
        EXPECT_TRUE(Camera::IsInView({9.9f, 4.9f, 5}));
        EXPECT_FALSE(Camera::IsInView({10.1f, 0, 5}));
        EXPECT_FALSE(Camera::IsInView({0, -5.1f, 5}));
        EXPECT_FALSE(Camera::IsInView({0, 0, -5})) << "behind it";
        EXPECT_FALSE(Camera::IsInView({0, 0, 51})) << "too far away";
    }
    camera->SetEnabled(false);
    EXPECT_FALSE(Camera::IsInView({0, 0, 5}));
}

TEST_F(CameraTest, AnswersWhetherARendererIsVisibleWithoutAPicture) {
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(5);
    // An orthographic picture is equally wide at each distance. The cube reaches 1 m from its
    // centre, so its edge is at 9.9, inside the limit of 10; from 11.1 it is at 10.1.
    Shape& cube = MakeCube({10.9f, 0, 10});
    EXPECT_TRUE(cube.IsVisible()) << "its edge reaches into the picture";
    cube.GetTransform().SetPosition({11.1f, 0, 10});
    EXPECT_FALSE(cube.IsVisible());
    // Turned by 45 degrees, it reaches about 1.41 m sideways, so the corner comes to about 9.69.
    cube.GetTransform().SetRotation(Quaternion::Euler(0, 45, 0));
    EXPECT_TRUE(cube.IsVisible()) << "a corner does, now that it is turned";

    cube.Owner().SetLayer(8);
    // Each bit stands for one layer: this mask leaves out layer 8, and the one below has nothing
    // else.
    camera->SetLayerMask(~(1u << 8));
    EXPECT_FALSE(cube.IsVisible()) << "the camera passes over its layer";
    camera->SetLayerMask(1u << 8);
    EXPECT_TRUE(cube.IsVisible());
    cube.Owner().SetActive(false);
    EXPECT_FALSE(cube.IsVisible());
}

TEST_F(CameraTest, ACopyKeepsItsColourWhenTheOriginalEnds) {
    Shape& cube = MakeCube({});
    cube.GetMaterial()->SetColor(Color::Black());
    Shape* copy = Instantiate(cube);
    // Had both shared one material, ending the original could take the copy's colour along.
    EXPECT_NE(copy->SharedMaterial(), cube.SharedMaterial());
    DestroyNow(&cube.Owner());
    Step();
    ASSERT_TRUE(copy->SharedMaterial());
    EXPECT_EQ(copy->SharedMaterial()->GetColor(), Color::Black());
}

}  // namespace
