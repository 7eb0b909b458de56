/*
 * Makes a temporary copy of a template scene and renders it with the camera inside. The
 * constructor switches off the active suns, then copies the template and moves the copy away, and
 * queues in `changes` how to undo it. `Draw` limits the camera to the stage's own layer and
 * renders into the given texture.
 */
#include "core/graphics/HiddenStage.h"

#include "core/names/Literals.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {
namespace {

constexpr int Layer = Literals::LAYER::SimulationSpace;
/// What has no layer, such as pools of light, would show from nearby.
constexpr Vector3 Remote{0, -1000, 0};

void MoveToOwnLayer(SceneObject& object) {
    object.SetLayer(Layer);
    for (Transform* child : object.GetTransform().Children()) MoveToOwnLayer(child->Owner());
}

}  // namespace

HiddenStage::HiddenStage(const SceneObject& scenery) {
    // The loop runs over a copy of the list, so switching a light off can't disturb the iteration.
    for (Light* light : std::vector(Light::AllActive())) {
        if (light->Kind() != LightKind::Sun) continue;
        light->SetEnabled(false);
        changes.Add(Disposable([sun = Handle(light)] {
            if (sun) sun->SetEnabled(true);
        }));
    }
    // The copy comes after the loop, so a sun inside it isn't among those switched off.
    scene = Instantiate(scenery);
    changes.Add(Disposable([copy = scene] { DestroyNow(copy); }));
    scene->GetTransform().Move(Remote, Transform::Axes::World);
}

bool HiddenStage::Draw(RenderTexture& texture) const {
    // Done at each draw, so that objects put in through `Scene` since the last one get the layer
    // too.
    MoveToOwnLayer(*scene);
    auto* camera = scene->GetInChildren<Camera>();
    if (!camera) return false;
    camera->SetLayerMask(1u << Layer);
    camera->SetTarget(&texture);
    return camera->Draw();
}

}  // namespace Vrumble
