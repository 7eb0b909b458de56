/*
 * Renders the template into a texture of its own, which the RawImage then shows. The texture
 * follows the size of the rectangle in real pixels.
 */
#include "app/start/loading/StillPicture.h"

#include <algorithm>

#include "core/graphics/HiddenStage.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(StillPicture, BASES(Component) FIELDS(scenery))

namespace {

constexpr int Samples = 4;  ///< for each pixel
}  // namespace

void StillPicture::OnStart() {
    picture = Assets::Create<RenderTexture>(Name());
    picture->SetSamples(Samples);
    Get<RawImage>()->SetTexture(picture);
    Own(RectTransform::From(&GetTransform())->SizeChanged().Subscribe([this] { Draw(); }));
    // The subscription reports only changes, so the first picture has to be drawn by hand.
    Draw();
}

void StillPicture::Draw() {
    const Canvas* canvas = Canvas::Of(GetTransform());
    if (!scenery || !canvas) return;
    const Vector2 pixels = RectTransform::From(&GetTransform())->Size() * canvas->PixelsPerUnit();
    // A rectangle of 0.4 pixels is cut to 0, and a texture needs at least 1 by 1.
    picture->SetUp(std::max(1, int(pixels.x)), std::max(1, int(pixels.y)));

    HiddenStage(*scenery).Draw(*picture);
}

void StillPicture::OnDestroy() {
    // The texture was created here, so it goes with the component; it is null if OnStart never
    // ran.
    if (picture) DestroyNow(picture);
}

}  // namespace Vrumble
