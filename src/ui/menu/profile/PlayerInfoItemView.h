/*
 * Pairs a plain record of ready-made texts and an icon with the row that displays it.
 */
#pragma once

#include <string>

#include "engine/scene/Handle.h"
#include "ui/framework/lists/ItemView.h"

namespace Engine {
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// One of the player's figures.
struct PlayerInfo {
    std::string name;
    Handle<Sprite> icon;
    std::string value;
};

class PlayerInfoItemView final : public ItemView<PlayerInfo> {
    DECLARE_TYPE(PlayerInfoItemView)

public:
    void SetData(PlayerInfo info) override;

private:
    Handle<TextGUI> label;
    // The text element on screen; the string it shows is PlayerInfo::value.
    Handle<TextGUI> value;
    Handle<SpriteImage> icon;
};

}  // namespace Vrumble
