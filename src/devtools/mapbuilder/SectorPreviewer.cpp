/*
 * Renders a still picture of a scene object into a texture that this component makes and destroys.
 * Init has to come first, since it creates the texture and makes it the camera's target;
 * CreateView then instantiates a copy and draws once.
 */
#include "devtools/mapbuilder/SectorPreviewer.h"

#include "engine/assets/Assets.h"
#include "engine/base/Format.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(SectorPreviewer, BASES(Component) FIELDS(renderCam))

void SectorPreviewer::Init(const RenderTexture& reference) {
    // A repeated Init replaces the texture, so a pointer from an earlier GetTexture must be
    // fetched again.
    Destroy(texture);
    texture = Assets::Create<RenderTexture>(Name());
    texture->SetUp(reference.Width(), reference.Height(), reference.Format(), reference.MipCount());
    texture->SetSamples(reference.Samples());
    renderCam->SetTarget(texture);
}

RenderTexture* SectorPreviewer::GetTexture() const {
    return texture;
}

void SectorPreviewer::CreateView(const SceneObject& source) {
    currentView = Instantiate(source, &GetTransform());
    renderCam->Draw();
}

void SectorPreviewer::Disable() {
    Destroy(currentView);
}

void SectorPreviewer::OnDestroy() {
    Destroy(texture);
}

}  // namespace Vrumble
