#pragma once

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

/// Tells what a box may hold: the chance of each rarity for a box of cars, else its content.
class BoxPreview final : public Component {
    DECLARE_TYPE(BoxPreview)

protected:
    void OnCreate() override;

private:
    void ShowChances(const CarBox& cars);

    Handle<RewardBoxAsset> box;
    Handle<LabeledIcon> picture;
    Handle<Transform> list;
    Handle<LabeledIcon> chanceTemplate;  ///< with a progress bar for the rarity
    Handle<LabeledIcon> contentTemplate;
};

}  // namespace Vrumble
