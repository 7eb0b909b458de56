#include "core/assets/Preloader.h"

#include "core/settings/ResourceLoader.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Label.h"

namespace Vrumble {

DEFINE_TYPE(Preloader, BASES(Component) FIELDS(label))

void Preloader::OnCreate() {
    for (const std::string& path : ReadLabel(label)) {
        // A shape's file makes a mesh, unless it is asked for its picture.
        const bool isPicture = path.starts_with(ResourceLoader::SpritesFolderName);
        Assets::Load(path, isPicture ? TypeOf<Sprite>() : TypeOf<Object>());
    }
}

}  // namespace Vrumble
