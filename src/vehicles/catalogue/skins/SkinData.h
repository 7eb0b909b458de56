#pragma once

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

namespace Engine {
class Material;
}

namespace Vrumble {

class ITransaction;

/// How a skin is shown where players choose one.
struct SkinDisplayInfo {
    DECLARE_RECORD(SkinDisplayInfo)

    /// The two colours that most of a texture has, apart from black and white. Clear where there are fewer.
    static SkinDisplayInfo FromTexture(const Texture* texture);
    /// Takes the colours of the material's main texture.
    static SkinDisplayInfo FromMaterial(const Material* material);

    // The skin's two main colours.
    Color first = Color::Clear();
    Color second = Color::Clear();
    Handle<Sprite> alternativeIcon;  ///< instead of a picture of the car
};

/// One look of a car.
struct SkinData {
    DECLARE_RECORD(SkinData)

    /// Takes the colours from the material of that template's hull.
    static SkinData FromView(SceneObject& view);

    /// "" without a view.
    std::string Name() const { return view ? view->Name() : ""; }

    Handle<SceneObject> view;  ///< the template of what is seen; its name is the skin's
    SkinDisplayInfo displayInfo;
};

/// A skin that players can get.
struct ProvideableSkinData {
    DECLARE_RECORD(ProvideableSkinData)

    SkinData skinData;
    Handle<ITransaction> provider;  ///< the way to buy it; none for a skin that isn't sold
};

}  // namespace Vrumble
