#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/icons/LabeledIcon.h"

namespace Vrumble {

class IShowable;
class TextGUI;

/// A reward as its picture and amount, with the name of what is counted below them.
class RewardCard final : public LabeledIcon {
    DECLARE_TYPE(RewardCard)
public:
    using LabeledIcon::Show;
    void Show(const IShowable& showable) override;

private:
    Handle<TextGUI> caption;
};

}  // namespace Vrumble
