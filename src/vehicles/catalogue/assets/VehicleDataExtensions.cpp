/*
 * Answers what screens ask about a car, mostly with pictures. Photographs go through Remember,
 * which returns the icon kept under a text key or has a new one taken. Where that gives null, an
 * icon from the car's metadata takes its place. Whatever changes a picture, such as fog, skin or
 * format, has to be part of its key, or one picture would be shown for another.
 */
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"

#include <functional>
#include <unordered_map>

#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/icons/IconFormats.h"
#include "vehicles/catalogue/icons/Photograph.h"

namespace Vrumble::VehicleDataExtensions {
namespace {

/// Tells apart the icons in formats that a developer tries out.
std::string TriedFormats() {
    if (!IconFormats::UseOverrideSettings()) return "";
    // With both formats in the key, a change of either has the icon taken again, and a change back
    // finds the earlier one.
    return Format(" {0} {1}", IconFormats::TextureFormatFor3DRender(), IconFormats::TextureFormatFor2DRender());
}

/// Screens ask for the same few again and again. Each is taken once and kept for good.
Sprite* Remember(const std::string& key, const std::function<Sprite*(const Photograph&)>& take) {
    static FirstUse<std::unordered_map<std::string, Handle<Sprite>>> album;
    // A new key gets an empty handle here. The reference stays valid even if the map grows, since
    // unordered_map doesn't move its elements.
    Handle<Sprite>& icon = (*album)[key + TriedFormats()];
    const Photograph* photograph = Photograph::Instance();
    // Without a photograph nothing is stored, so a later call tries again. A null from `take`
    // isn't final either.
    if (!icon && photograph) icon = take(*photograph);
    return icon;
}

/// Where nothing can be drawn.
Sprite* OrDrawing(Sprite* photo, const PlayableArcadeCarAsset& car) {
    return photo ? photo : car.Metadata().Icon();
}

}  // namespace

bool IsValidName(const IVehicleInfo& info) {
    return !IsBlank(info.ModelName());
}

bool IsValidProgression(const PlayableArcadeCarAsset& car) {
    return IsValidName(car) && car.Metadata().HasProgression();
}

std::string GetObtainingDescription(const PlayableArcadeCarAsset& car) {
    return CarStore::Current().GetObtainingDescription(car);
}

Sprite* GetIcon(const PlayableArcadeCarAsset& car, bool fog) {
    const auto take = [&](const Photograph& photograph) { return photograph.CreateIcon(car, nullptr, fog, false); };
    return OrDrawing(Remember(car.ModelName() + (fog ? " in fog" : ""), take), car);
}

Sprite* GetIconInSkin(const PlayableArcadeCarAsset& car, const std::string& skinName) {
    const SceneObject* skin = car.Skins().FindSkin(skinName);
    // An unknown skin and the default one share the entry of GetIcon, so the same look isn't kept
    // twice.
    if (!skin || skin == car.Skins().DefaultSkin()) return GetIcon(car, false);
    const auto take = [&](const Photograph& photograph) {
        return photograph.CreateIcon(car, skin, false, false, LabelType::Empty);
    };
    return OrDrawing(Remember(car.ModelName() + " in skin " + skinName, take), car);
}

Sprite* GetSkinIcon(const PlayableArcadeCarAsset& car, const std::string& skinName) {
    // An alternative icon in the skin's data wins, and no photograph is taken.
    if (Sprite* own = car.Skins().FindSkinData(skinName).displayInfo.alternativeIcon) return own;
    const auto take = [&](const Photograph& photograph) { return photograph.CreateSkinIcon(car, skinName); };
    // The dot keeps this apart from GetIconInSkin: car "A" with skin "B" has the keys "A.B" and "A
    // in skin B".
    return OrDrawing(Remember(car.ModelName() + "." + skinName, take), car);
}

Sprite* GetBlueprintsIcon(const PlayableArcadeCarAsset& car) {
    const auto take = [&](const Photograph& photograph) { return photograph.CreateBlueprintIcon(car); };
    Sprite* photo = Remember(car.ModelName() + " blueprint", take);
    // OrDrawing would fall back to the plain car icon, so the blueprint's own is chosen here.
    return photo ? photo : car.Metadata().BlueprintIcon();
}

}  // namespace Vrumble::VehicleDataExtensions
