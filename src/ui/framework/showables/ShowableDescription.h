#pragma once

#include "core/localization/LocalizableString.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

/// An icon and a text that a designer has chosen.
class ShowableDescription : public IShowable {
    DECLARE_RECORD(ShowableDescription)

public:
    Sprite* GetIcon() const override { return icon; }
    std::string Info() const override { return decription.empty() ? localizableDecription.ToString() : decription; }

private:
    Handle<Sprite> icon;
    std::string decription;                   ///< shown as it stands; wins over the key
    LocalizableString localizableDecription;  ///< shown in the player's language
};

}  // namespace Vrumble
