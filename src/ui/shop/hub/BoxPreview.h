#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class CarBox;
class LabeledIcon;
class RewardBoxAsset;

/// Tells what a box may hold: the chance of each rarity as long as it has a car for the player, else its content.
class BoxPreview final : public Component {
    DECLARE_TYPE(BoxPreview)
public:
    /// Shows what this player may get now. Whoever shows the preview calls it each time.
    void Refresh();

protected:
    void OnCreate() override;

private:
    void ShowChances(const CarBox& cars);

    Handle<RewardBoxAsset> box;
    Handle<LabeledIcon> picture;
    Handle<Transform> list;
    Handle<LabeledIcon> chanceTemplate;  ///< with a progress bar for the rarity
    Handle<LabeledIcon> contentTemplate;

    std::vector<Handle<LabeledIcon>> content;
};

}  // namespace Vrumble
