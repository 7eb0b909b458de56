#pragma once

#include <optional>
#include <queue>
#include <string>

#include "core/sound/SoundActivator.h"
#include "economy/kinds/WealthType.h"
#include "economy/rewards/IReward.h"
#include "engine/events/Disposable.h"
#include "engine/events/EventList.h"
#include "engine/math/AnimationCurve.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerReceivers.h"
#include "ui/framework/windows/EventableWindow.h"
#include "ui/framework/windows/IWindow.h"

namespace Engine {
class Animator;
class SceneObject;
class Sprite;
class SpriteImage;
class Transform;
}  // namespace Engine

namespace Vrumble {

class IRewardBox;
class RewardBoxAsset;
class WealthBar;

/// Opens boxes before the player's eyes: each falls, lands, waits for a tap and bursts. That is all show: what is in a
/// box is gained and saved as soon as the window gets it.
class WealthBoxWindow final : public EventableWindow, public IProvidableWindow, public IPressReceiver {
    DECLARE_TYPE(WealthBoxWindow)
public:
    /// Opens one of the wallet's boxes, unless a box is being shown or the player is on a ride. A scene that has no
    /// such window yet gets one below the parent; without a parent, from its windows provider.
    static bool ShowIfHasUnopened(Transform* parent);
    /// Opens the box in the scene's window. Where there is none, the player sees the content alone.
    static void Open(RewardBoxAsset& box);

    int Priority() const override { return -1; }

    void GainRewardBox(WealthType::Box& boxType);
    void GainRewardBox(IRewardBox& box);
    bool HasBoxesInSequence() const { return !boxesSequence.empty(); }
    void Collect();

    void OnPress(const PointerEvent&) override { OnTap.Invoke(); }
    EventList<> OnTap;

protected:
    void OnCreate() override;
    void OnHide() override;

private:
    /// A box whose content the player has, but hasn't seen.
    struct GainedBox {
        Handle<Sprite> icon;
        std::string source;  ///< what analytics call it
        ShowableRewardList content;
    };

    static GainedBox Unpack(IRewardBox& box);
    static void ShowContent(GainedBox box);
    static WealthBoxWindow* GetOrCreate(Transform* parent);

    void ShowNext();
    Routine Perform();
    void PlaceBox(float time);
    void Land();
    void Burst();

    Handle<WealthBar> wealthBar;  ///< may be missing
    Handle<Animator> animator;    ///< on the box, whose first child is what goes when it bursts
    float fallTime = 1;           ///< seconds
    AnimationCurve fallPath = AnimationCurve::Linear(0, -2000, 1, 0);  ///< height in units, by part of the time
    Handle<Animator> boomAnim;                                         ///< has to deactivate its object at its end
    Handle<SpriteImage> boxImage;
    Handle<SceneObject> boxShadow;
    Handle<SceneObject> tapHintObj;
    SoundActivator onTapSound{"box_land"};
    SoundActivator onPuffSound{"box_open_1"};
    SoundActivator onPuffSound2{"box_open_2"};

    std::optional<GainedBox> rewardBox;  ///< the one on the screen
    std::queue<GainedBox> boxesSequence;
    RoutineHandle performance;
    DisposableSet waits;  ///< of the box on the screen
    bool isTapped = false;
};

}  // namespace Vrumble
