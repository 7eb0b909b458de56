/*
 * Keeps a text and an icon, both replaceable at any time, and hands them out through `IShowable`.
 */
#pragma once

#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

/// An icon and a text that somebody has put together.
class Showable final : public IShowable {
public:
    Showable() = default;
    Showable(std::string info, Sprite* icon) : info(std::move(info)), icon(icon) {}

    std::string Info() const override { return info; }
    void SetInfo(std::string value) { info = std::move(value); }
    Sprite* Icon() const { return icon; }
    void SetIcon(Sprite* value) { icon = value; }
    Sprite* GetIcon() const override { return icon; }

private:
    std::string info;
    // Doesn't own the sprite; once that is destroyed it reads as null, which `IShowable` takes for
    // no icon.
    Handle<Sprite> icon;
};

}  // namespace Vrumble
