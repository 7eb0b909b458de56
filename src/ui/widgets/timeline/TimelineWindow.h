#pragma once

#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class ITimelineSettings;
class PositioningProgressbar;
class TextGUI;
class TyreRewardItem;

/// The rewards of all levels along a bar of the player's points. It is built once, as things stand at its creation.
class TimelineWindow final : public NavigableWindow {
    DECLARE_TYPE(TimelineWindow)
public:
    static constexpr int valuePerLevel = 100;

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::All; }
    Event<>& OnAnyRewardGained() { return anyRewardGained; }

    bool IsLevelIndexCompleted(int index) const;
    void ActualizeProgressbarValue() const;
    void CloseAndDestroy();

protected:
    void OnCreate() override;

private:
    void CreateItem(int index);
    void OnRewardGained(int index, const ShowableRewardList& gained);
    /// Scrolls to the first reward that waits, or to where the player is.
    void Focus() const;

    Handle<PositioningProgressbar> progressbar;
    Handle<RectTransform> contentArea;
    Handle<TextGUI> progressLabel;
    Handle<TyreRewardItem> itemTemplate;
    float levelViewModOffset = 1;
    float itemSpacing = 50;                  ///< units
    int disallowItemTapPlankSinceLevel = 2;  ///< the first index without the hint to tap

    const ITimelineSettings* settings = nullptr;  ///< lasts as long as the program
    Event<> anyRewardGained;
};

}  // namespace Vrumble
