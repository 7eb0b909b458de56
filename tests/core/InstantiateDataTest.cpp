/*
 * Checks that a place, made of a position, a rotation and a parent, can be given both to a new
 * copy and to an existing object.
 */
#include "GameTest.h"
#include "core/tables/InstantiateData.h"

using namespace Vrumble;
namespace {

class Placing : public GameTest {};

TEST_F(Placing, MovesAndCopiesToAPlaceInTheWorld) {
    Transform& garage = SceneObject::Create("garage")->GetTransform();
    garage.SetPosition({10, 0, 0});
    garage.SetLocalScale({2, 2, 2});
    SceneObject* car = SceneObject::Create("car", &garage);
    const InstantiateData place({1, 2, 3}, Quaternion::Euler({0, 90, 0}), &garage);

    SceneObject* copy = place.Instantiate(*car);
    EXPECT_EQ(copy->GetTransform().Parent(), &garage);
    EXPECT_EQ(copy->GetTransform().Position(), Vector3(1, 2, 3));
    // A turn of 90 degrees about Y takes the right axis from (1, 0, 0) to (0, 0, -1).
    EXPECT_EQ(copy->GetTransform().Right(), Vector3(0, 0, -1));

    ApplyTransformData(car->GetTransform(), place);
    EXPECT_EQ(GetInstantiateData(car->GetTransform()).Position(), Vector3(1, 2, 3));
    ApplyTransformData(car->GetTransform(), InstantiateData({4, 5, 6}, {}, nullptr));
    EXPECT_EQ(car->GetTransform().Parent(), nullptr);
    EXPECT_EQ(car->GetTransform().Position(), Vector3(4, 5, 6));
    // Leaving the garage keeps the size in the world: the car's local scale goes from 1 to 2,
    // which is what the copy still gets from its parent.
    EXPECT_EQ(car->GetTransform().LocalScale(), copy->GetTransform().WorldScale());
}

}  // namespace
