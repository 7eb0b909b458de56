#include "vehicles/catalogue/icons/Photograph.h"

#include <algorithm>

#include "core/effects/EffectsSettings.h"
#include "core/graphics/HiddenStage.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Shape.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/icons/IconFormats.h"
#include "vehicles/catalogue/icons/PhotoFinish.h"

namespace Vrumble {

DEFINE_TYPE(Photograph, BASES(Component) FIELDS(size, format, carMaterialSettings, margin, outlineWidth, outlineColor,
                                                fogColor, newSkinLabel, blueprintPaper, blueprintInk))

namespace {

/// Moves the camera sideways and opens it until the things just fill its square picture.
void Frame(Camera& camera, const SceneObject& things, float margin) {
    const Transform& eye = camera.GetTransform();
    Vector3 low{1e9f, 1e9f, 0}, high{-1e9f, -1e9f, 0};
    for (const Shape* shape : things.GetAllInChildren<Shape>()) {
        // The hull's mesh has the wheels in it, too, which are shown apart.
        if (!shape->GetMesh() || !shape->Part().empty()) continue;
        for (const Mesh::Vertex& vertex : shape->GetMesh()->Vertices()) {
            const Vector3 place = eye.ToLocal(shape->GetTransform().ToWorld(vertex.position));
            low = {std::min(low.x, place.x), std::min(low.y, place.y), 0};
            high = {std::max(high.x, place.x), std::max(high.y, place.y), 0};
        }
    }
    if (low.x > high.x) return;
    camera.GetTransform().Move((low + high) / 2);
    camera.SetOrthographicSize(std::max(high.x - low.x, high.y - low.y) / 2 / (1 - 2 * margin));
}

}  // namespace

const Photograph* Photograph::Instance() {
    const SceneObject* usual = EffectsSettings::Current().PhotographTemplate();
    return usual ? usual->Get<Photograph>() : nullptr;
}

Image Photograph::MakePhoto(const PhotoArgs& args) const {
    const HiddenStage stage(args.environment ? *args.environment : Owner());
    const SceneObject& model = *Instantiate(args.model, &stage.Scene().GetTransform());
    if (auto* camera = stage.Scene().GetInChildren<Camera>()) Frame(*camera, model, margin);

    constexpr int Samples = 4;  // for each pixel
    DisposableSet used;
    if (const auto* shape = model.GetInChildren<Shape>())
        for (Material* material : shape->SharedMaterials())
            if (material) used.Add(carMaterialSettings.Change(*material));
    auto* texture = Assets::Create<RenderTexture>("Photo");
    used.Add(Disposable([texture] { DestroyNow(texture); }));
    texture->SetSamples(Samples);
    texture->SetUp(size, size, IconFormats::UseOverrideSettings() ? IconFormats::TextureFormatFor3DRender() : format);
    if (!stage.Draw(*texture)) return {};
    Image photo = texture->ReadPixels();
    PhotoFinish::SeparateAlpha(photo);
    return photo;
}

Sprite* Photograph::CreateSprite(const PhotoArgs& args) const {
    Image photo = MakePhoto(args);
    if (photo.pixels.empty()) return nullptr;
    if (args.fog) PhotoFinish::AddFog(photo, fogColor);
    if (args.outline) PhotoFinish::AddOutline(photo, outlineColor, int(outlineWidth * float(size)));
    if (args.label) PhotoFinish::AddLabel(photo, args.label->GetTexture()->ReadPixels());
    return Print(std::move(photo), args.model.Name());
}

Sprite* Photograph::Print(Image picture, const std::string& name) const {
    constexpr float Units = 48;  // as signs are
    auto* texture = Assets::Create<Texture>(name);
    texture->SetUp(size, size, IconFormats::UseOverrideSettings() ? IconFormats::TextureFormatFor2DRender() : format,
                   0);
    texture->SetPixels(std::move(picture));
    return Sprite::Create(*texture, {}, Sprite::StandardPixelsPerUnit * float(size) / Units);
}

Sprite* Photograph::CreateIcon(const PlayableArcadeCarAsset& car, const SceneObject* skin, bool fog,
                               bool outline) const {
    const SceneObject* model = skin ? skin : car.Skins().DefaultSkin();
    if (!model) return nullptr;
    return CreateSprite({.model = *model,
                         .environment = car.Metadata().RenderEnvironment(),
                         .label = skin ? newSkinLabel.Get() : nullptr,
                         .outline = outline,
                         .fog = fog});
}

Sprite* Photograph::CreateSkinIcon(const PlayableArcadeCarAsset& car, std::string_view skinName) const {
    return CreateIcon(car, car.Skins().FindSkin(skinName), false, true);
}

Sprite* Photograph::CreateBlueprintIcon(const PlayableArcadeCarAsset& car) const {
    const SceneObject* model = car.Skins().DefaultSkin();
    if (!model) return nullptr;
    const Image photo = MakePhoto({.model = *model, .environment = car.Metadata().RenderEnvironment()});
    if (photo.pixels.empty()) return nullptr;
    return Print(PhotoFinish::MakeBlueprint(photo, blueprintPaper, blueprintInk), car.ModelName() + " blueprint");
}

}  // namespace Vrumble
