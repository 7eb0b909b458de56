#pragma once

#include <string>

#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

/// Something that can show whatever has an icon and a text.
class IShower {
public:
    virtual ~IShower() = default;
    virtual void Show(const IShowable& showable) = 0;
};

class ILabeledIcon : public IShower {
public:
    virtual std::string LabelText() const = 0;
    virtual void SetLabelText(std::string value) = 0;
    virtual Sprite* IconSprite() const = 0;
    virtual void SetIconSprite(Sprite* value) = 0;
};

}  // namespace Vrumble
