/*
 * Turns a car model into a sprite: a hidden scene gets the model and a camera, is drawn into a
 * temporary texture, and the pixels are read back, finished and printed. MakePhoto is the common
 * source, and the methods that take PhotoArgs differ only in what they do to its image before
 * Print. Those that take a car choose model, scene and position first. An empty image means that
 * nothing was drawn, and it reaches the caller as a null sprite.
 */
#include "vehicles/catalogue/icons/Photograph.h"

#include "core/effects/EffectsSettings.h"
#include "core/graphics/HiddenStage.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/RenderTexture.h"
#include "engine/graphics/Shape.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/icons/IconFormats.h"
#include "vehicles/catalogue/icons/PhotoFinish.h"
#include "vehicles/catalogue/icons/RenderEnvironment.h"

namespace Vrumble {

DEFINE_TYPE(Photograph, BASES(Component) FIELDS(defaultRenderEnvironment, defaultCenterRenderEnvironment,
                                                renderTextureSettings, carMaterialSettings, outlineWidth, outlineColor,
                                                fogColor, newCarLabel, newSkinLabel, blueprintPaper, blueprintInk))

const Photograph* Photograph::Instance() {
    const SceneObject* usual = EffectsSettings::Current().PhotographTemplate();
    return usual ? usual->Get<Photograph>() : nullptr;
}

Image Photograph::MakePhoto(const PhotoArgs& args) const {
    const RenderEnvironment& usual = *defaultRenderEnvironment;
    const HiddenStage stage((args.renderEnvironment ? *args.renderEnvironment : usual).Owner());
    // Looked up again in the stage's scene, so that the steps below change that scene and not the
    // template.
    const auto& environment = *stage.Scene().Get<RenderEnvironment>();
    environment.SetActive(true);
    // Has to come before Fit, which does nothing while the environment has no camera.
    if (!environment.CameraForRender() && usual.CameraForRender()) environment.ApplyCamera(*usual.CameraForRender());
    const SceneObject& model = environment.PlaceObject(args.model, args.localPosition);
    environment.Fit(model);

    // Holds the changed materials and the texture until the pixels are read. It is declared after
    // the stage and so ends before it, on the early return as well.
    DisposableSet used;
    if (const auto* shape = model.GetInChildren<Shape>())
        for (Material* material : shape->SharedMaterials())
            if (material) used.Add(carMaterialSettings.Change(*material));
    // The override replaces only the format; width and height come from the settings either way.
    RenderTexture* texture = IconFormats::UseOverrideSettings()
                                 ? &renderTextureSettings.CreateRenderTexture(IconFormats::TextureFormatFor3DRender())
                                 : &renderTextureSettings.CreateRenderTexture();
    used.Add(Disposable([texture] { DestroyNow(texture); }));
    if (!stage.Draw(*texture)) return {};
    Image photo = texture->ReadPixels();
    PhotoFinish::SeparateAlpha(photo);
    return photo;
}

Sprite* Photograph::CreateSprite(const PhotoArgs& args) const {
    Image photo = MakePhoto(args);
    if (photo.pixels.empty()) return nullptr;
    // The order decides what covers what: the outline goes on after the fog and stays clear of it,
    // and the label lies over both.
    if (args.fog) PhotoFinish::AddFog(photo, fogColor);
    // The width is a share of the picture, cut to whole pixels: 0.02 of 512 is 10.24 and gives 10,
    // while a picture 49 pixels wide gets 0.
    if (args.outline) PhotoFinish::AddOutline(photo, outlineColor, int(outlineWidth * float(photo.width)));
    if (const Sprite* label = GetLabel(args.labelType)) PhotoFinish::AddLabel(photo, label->GetTexture()->ReadPixels());
    return Print(std::move(photo), args.model.Name());
}

const Sprite* Photograph::GetLabel(LabelType type) const {
    return type == LabelType::NewCar ? newCarLabel.Get() : type == LabelType::NewSkin ? newSkinLabel.Get() : nullptr;
}

Sprite* Photograph::MakeSpritePhoto(const PhotoArgs& args) const {
    Image photo = MakePhoto(args);
    return photo.pixels.empty() ? nullptr : Print(std::move(photo), args.model.Name());
}

Sprite* Photograph::CreateBlueprintIcon(const PhotoArgs& args) const {
    const Image photo = MakePhoto(args);
    if (photo.pixels.empty()) return nullptr;
    return Print(PhotoFinish::MakeBlueprint(photo, blueprintPaper, blueprintInk), args.model.Name() + " blueprint");
}

// A car without a physical model stands at the zero offset.
Vector3 Photograph::GetLocalPhotoPositionAtForward(const PlayableArcadeCarAsset& car) {
    const VehiclePhysicalModel* model = car.PhysicalModel();
    return model ? model->GetForwardOffet() : Vector3();
}

Vector3 Photograph::GetLocalPhotoPositionAtCenter(const PlayableArcadeCarAsset& car) {
    const VehiclePhysicalModel* model = car.PhysicalModel();
    return model ? model->GetForwardOffet() - model->GetCenterOffet() : Vector3();
}

Sprite* Photograph::Print(Image picture, const std::string& name) const {
    constexpr float Units = 48;  // as signs are
    auto* texture = Assets::Create<Texture>(name);
    // Read before the picture is moved away, since the scale below still needs it.
    const int width = picture.width;
    texture->SetUp(width, picture.height,
                   IconFormats::UseOverrideSettings() ? IconFormats::TextureFormatFor2DRender()
                                                      : renderTextureSettings.renderTextureFormat,
                   0);
    texture->SetPixels(std::move(picture));
    // Pixels per unit grow with the width, so the sprite's size doesn't depend on the resolution:
    // a picture of 512 pixels gets twice the value of one of 256, and both come out equally wide.
    return Sprite::Create(*texture, {}, Sprite::StandardPixelsPerUnit * float(width) / Units);
}

Sprite* Photograph::CreateIcon(const PlayableArcadeCarAsset& car, const SceneObject* skin, bool fog, bool outline,
                               LabelType label) const {
    const SceneObject* model = skin ? skin : car.Skins().DefaultSkin();
    if (!model) return nullptr;
    const RenderEnvironment* own = car.Metadata().GetRenderEnvironment();
    // A car's own environment goes first, then the one for centred icons; if both are null,
    // MakePhoto falls back on the default one. The label is dropped when the default skin stands
    // in for a missing one.
    return CreateSprite({.model = *model,
                         .renderEnvironment = own ? own : defaultCenterRenderEnvironment.Get(),
                         .localPosition = GetLocalPhotoPositionAtCenter(car),
                         .labelType = skin ? label : LabelType::Empty,
                         .outline = outline,
                         .fog = fog});
}

Sprite* Photograph::CreateSkinIcon(const PlayableArcadeCarAsset& car, std::string_view skinName) const {
    // A name that isn't found gives a null skin, so the icon shows the default skin without a
    // label.
    return CreateIcon(car, car.Skins().FindSkin(skinName), false, true);
}

Sprite* Photograph::CreateBlueprintIcon(const PlayableArcadeCarAsset& car) const {
    const SceneObject* model = car.Skins().DefaultSkin();
    if (!model) return nullptr;
    // Unlike CreateIcon, this leaves a missing environment null, so that MakePhoto takes the
    // default one, and it places the car by its front end instead of its centre.
    return CreateBlueprintIcon(PhotoArgs{.model = *model,
                                         .renderEnvironment = car.Metadata().GetRenderEnvironment(),
                                         .localPosition = GetLocalPhotoPositionAtForward(car)});
}

}  // namespace Vrumble
