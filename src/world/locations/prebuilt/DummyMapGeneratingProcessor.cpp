/*
 * Places one copy of a built area and passes calls on to what that copy offers. The constructor
 * reads the start from the template; Init then creates the area and turns the start with it. Init
 * has to run once, before the spawn point, the positions or player moves are used.
 */
#include "world/locations/prebuilt/DummyMapGeneratingProcessor.h"

#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "world/map/IPositionBunchProvider.h"

namespace Vrumble {

DummyMapGeneratingProcessor::DummyMapGeneratingProcessor(const SceneObject& areaTemplate, const Transform* spawnPoint,
                                                         EnemySpawnPolicy enemySpawnPolicy,
                                                         const LocationGenerateSettings& generateSettings)
    : generateSettings(generateSettings), areaTemplate(&areaTemplate), enemySpawnPolicy(enemySpawnPolicy) {
    // Without a spawn point, position and rotation keep their initial values.
    if (!spawnPoint) return;
    spawnPosition = spawnPoint->Position();
    spawnRotation = spawnPoint->Rotation();
}

std::string DummyMapGeneratingProcessor::TryGetSectorName(Vector3) const {
    return areaTemplate->Name();
}

void DummyMapGeneratingProcessor::Init(Transform& instantiateContainer) {
    // Only quarter turns are used, or none where rotation is not allowed.
    const int quarterTurns = generateSettings.AllowRotation() ? Random::Shared().Below(4) : 0;
    const Quaternion rotation = Quaternion::Euler(0, 90.f * quarterTurns, 0);
    SceneObject& area = *Instantiate(*areaTemplate, Placement({}, rotation, &instantiateContainer));
    generateSettings.ApplyScaleOverridings(area.GetTransform());
    // The start was measured on the unturned template, so it must follow the area. After two
    // quarter turns (10, 0, 5) becomes (-10, 0, -5). A second Init would turn it again.
    spawnPosition = rotation * spawnPosition;
    spawnRotation = rotation * spawnRotation;
    // Both are looked up on the new copy, not on the template, and may be missing.
    positions = area.Get<IPositionBunchProvider>();
    moveListener = area.Get<IPlayerMoveListener>();
}

IPositionBunchProvider* DummyMapGeneratingProcessor::GetPositionBunchProvider() const {
    return positions;
}

void DummyMapGeneratingProcessor::OnPlayerMove(Vector3 position) {
    if (IPlayerMoveListener* listener = moveListener) listener->OnPlayerMove(position);
}

}  // namespace Vrumble
