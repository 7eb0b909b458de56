#pragma once

#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "ui/framework/views/IView.h"
#include "ui/framework/windows/EventableWindow.h"
#include "ui/framework/windows/IWindow.h"

namespace Vrumble {

/// Base of the windows that `RewardShower` hands bundles to. Each bundle hears exactly once that it was shown, also
/// when the window is hidden or destroyed halfway: what is gained then is never lost.
class BundleWindow : public EventableWindow, public IProvidableWindow, public IView<RewardBundlePointer> {
    DECLARE_TYPE(BundleWindow)
public:
    /// The window for a bundle: another one for cars. Null in a scene that has none, or is closing.
    static IView<>* Choose(const RewardShowArgs& args);

    int Priority() const override { return priority; }
    const RewardBundlePointer& Data() const override { return data; }
    void Assign(RewardBundlePointer bundle) override;

protected:
    BundleWindow() = default;

    // Who overrides these calls them first.
    void OnInit() override;
    void OnHide() override;

    void ReportShown();

private:
    int priority = 0;

    RewardBundlePointer data;
    bool owesReport = false;
};

}  // namespace Vrumble
