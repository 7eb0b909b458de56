#pragma once

#include "core/sound/SoundActivator.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class LabeledIcon;

/// Lists rewards until the player collects them.
class PlainRewardWindow final : public SimpleWindow, public IProvidableWindow, public IView<RewardBundlePointer> {
    DECLARE_TYPE(PlainRewardWindow)
public:
    /// The scene's own one, or a new one below the parent that the arguments name.
    static IView<>* Choose(const RewardShowArgs& args);

    int Priority() const override { return 0; }
    const RewardBundlePointer& Data() const override { return data; }
    void Assign(RewardBundlePointer bundle) override;
    void Collect();

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    Handle<Transform> list;
    Handle<LabeledIcon> itemTemplate;
    Handle<Button> collectButton;
    SoundActivator appearSound{"win"};
    RewardBundlePointer data;
};

}  // namespace Vrumble
