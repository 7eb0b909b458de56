#include "engine/physics/solver/Seams.h"

#include <BulletCollision/CollisionDispatch/btCollisionObjectWrapper.h>
#include <BulletCollision/CollisionDispatch/btInternalEdgeUtility.h>
#include <btBulletCollisionCommon.h>

#include <cmath>

namespace Engine {
namespace {

/// How far below the top face of a box a thing counts as standing on it, in metres.
constexpr float TopDepth = 0.15f;
/// The cosine of the steepest slope that something stands on.
constexpr float Upright = 0.7f;

/// At a seam the solver may push a thing back from the side of the next box. What is at the height of the top face
/// is pushed up instead.
void PushUpright(btManifoldPoint& point, const btCollisionObject& first, const btCollisionObject& second,
                 bool groundIsSecond) {
    const btCollisionObject& ground = groundIsSecond ? second : first;
    const auto& box = static_cast<const btBoxShape&>(*ground.getCollisionShape());
    const btTransform& place = ground.getWorldTransform();
    const btVector3 heights = place.getBasis()[1];  // how far up each of the box's axes points
    const int axis = heights.absolute().maxAxis();
    if (std::abs(heights[axis]) < Upright) return;
    const btVector3 up = place.getBasis().getColumn(axis) * (heights[axis] < 0 ? -1 : 1);
    const float side = groundIsSecond ? 1 : -1;
    if (point.m_normalWorldOnB.dot(up) * side > 0.999f) return;

    const btVector3 met = groundIsSecond ? point.getPositionWorldOnA() : point.getPositionWorldOnB();
    const float height = (met - place.getOrigin()).dot(up) - box.getHalfExtentsWithMargin()[axis];
    if (height < -TopDepth) return;
    const btVector3 below = met - up * height;
    point.m_normalWorldOnB = up * side;
    point.m_distance1 = height;
    point.m_positionWorldOnA = groundIsSecond ? met : below;
    point.m_positionWorldOnB = groundIsSecond ? below : met;
    point.m_localPointA = first.getWorldTransform().invXform(point.m_positionWorldOnA);
    point.m_localPointB = second.getWorldTransform().invXform(point.m_positionWorldOnB);
}

bool Correct(btManifoldPoint& point, const btCollisionObjectWrapper* first, int firstPart, int firstIndex,
             const btCollisionObjectWrapper* second, int secondPart, int secondIndex) {
    constexpr int Marked = btCollisionObject::CF_CUSTOM_MATERIAL_CALLBACK;
    const bool groundIsSecond = second->getCollisionObject()->getCollisionFlags() & Marked;
    const btCollisionObject& ground = *(groundIsSecond ? second : first)->getCollisionObject();
    if (ground.getCollisionShape()->getShapeType() == BOX_SHAPE_PROXYTYPE) {
        PushUpright(point, *first->getCollisionObject(), *second->getCollisionObject(), groundIsSecond);
    } else if (groundIsSecond) {
        btAdjustInternalEdgeContacts(point, second, first, secondPart, secondIndex);
    } else {
        btAdjustInternalEdgeContacts(point, first, second, firstPart, firstIndex);
    }
    return true;
}

}  // namespace

void SmoothSeams(btCollisionObject& ground) {
    const int type = ground.getCollisionShape()->getShapeType();
    if (type != BOX_SHAPE_PROXYTYPE && type != TRIANGLE_MESH_SHAPE_PROXYTYPE) return;
    gContactAddedCallback = Correct;
    ground.setCollisionFlags(ground.getCollisionFlags() | btCollisionObject::CF_CUSTOM_MATERIAL_CALLBACK);
}

}  // namespace Engine
