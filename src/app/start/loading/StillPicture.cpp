#include "app/start/loading/StillPicture.h"

#include <algorithm>

#include "core/names/Literals.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(StillPicture, BASES(Component) FIELDS(scenery))

namespace {

constexpr int Samples = 4;  ///< for each pixel
constexpr int Layer = Literals::LAYER::SimulationSpace;

/// So that the camera sees nothing of the open scenes.
void MoveToOwnLayer(SceneObject& object) {
    object.SetLayer(Layer);
    for (Transform* child : object.GetTransform().Children()) MoveToOwnLayer(child->Owner());
}

/// The sun shines everywhere, that of the open scenes, too.
void SetShining(const std::vector<Light*>& suns, bool value) {
    for (Light* sun : suns) sun->SetEnabled(value);
}

std::vector<Light*> ActiveSuns() {
    std::vector<Light*> suns = Light::AllActive();
    std::erase_if(suns, [](const Light* light) { return light->Kind() != LightKind::Sun; });
    return suns;
}

}  // namespace

void StillPicture::OnStart() {
    picture = Assets::Create<RenderTexture>(Name());
    picture->SetSamples(Samples);
    Get<RawImage>()->SetTexture(picture);
    Own(RectTransform::From(&GetTransform())->SizeChanged().Subscribe([this] { Draw(); }));
    Draw();
}

void StillPicture::Draw() {
    const Canvas* canvas = Canvas::Of(GetTransform());
    if (!scenery || !canvas) return;
    const Vector2 pixels = RectTransform::From(&GetTransform())->Size() * canvas->PixelsPerUnit();
    picture->SetUp(std::max(1, int(pixels.x)), std::max(1, int(pixels.y)));

    const std::vector<Light*> otherSuns = ActiveSuns();
    SetShining(otherSuns, false);
    SceneObject* scene = Instantiate(*scenery);
    MoveToOwnLayer(*scene);
    auto* camera = scene->GetInChildren<Camera>();
    camera->SetLayerMask(1u << Layer);
    camera->SetTarget(picture);
    camera->Draw();
    DestroyNow(scene);
    SetShining(otherSuns, true);
}

void StillPicture::OnDestroy() {
    if (picture) DestroyNow(picture);
}

}  // namespace Vrumble
