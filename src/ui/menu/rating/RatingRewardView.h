/*
 * Declares the view that RatingWindow fills for each prize of a rating, through the reward
 * interface alone.
 */
#pragma once

#include <memory>

#include "economy/rewards/IReward.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class SpriteImage;
}

namespace Vrumble {

class TextGUI;

/// The prize of one place of a rating.
class RatingRewardView final : public View<std::shared_ptr<IShowableReward>> {
    DECLARE_TYPE(RatingRewardView)
protected:
    void OnAssign(const std::shared_ptr<IShowableReward>& reward) override;

private:
    Handle<SpriteImage> _icon;
    Handle<TextGUI> _name;
    // Empty for a reward that isn't an `IDetailedShowable`; coloured only if its text brings a
    // colour.
    Handle<TextGUI> _description;
};

}  // namespace Vrumble
