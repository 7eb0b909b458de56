/*
 * Puts a picture and a name into one menu entry; without a label only the picture is shown.
 */
#include "devtools/mapbuilder/PreviewIcon.h"

#include "engine/graphics/Texture.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Text.h"

namespace Vrumble {

DEFINE_TYPE(PreviewIcon, BASES(Component) FIELDS(image, label))

void PreviewIcon::Show(Texture* picture, const std::string& name) const {
    image->SetTexture(picture);
    if (label) label->SetText(name);
}

}  // namespace Vrumble
