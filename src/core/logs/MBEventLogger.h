#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Writes into the console what happens to its object, for developers who look for the order of things.
class MBEventLogger final : public Component {
    DECLARE_TYPE(MBEventLogger)
public:
    /// One bit for each notice.
    enum class EventType {
        Create = 1,
        Start = 2,
        Reset = 4,     ///< in the editor only
        Validate = 8,  ///< in the editor only
        Enable = 16,
        Disable = 32,
        Destroy = 64,
        ParentChanging = 128,
        CanvasChanged = 256,
        CanvasGroupChanged = 512,
        AnimationApplied = 1024,
        SizeChanged = 2048,
        ParentChanged = 4096,
        All = 8191,
    };

protected:
    void OnCreate() override;
    void OnEnable() override { OnEvent(EventType::Enable); }
    void OnStart() override { OnEvent(EventType::Start); }
    void OnDisable() override { OnEvent(EventType::Disable); }
    void OnDestroy() override { OnEvent(EventType::Destroy); }
    void OnParentChanging() override { OnEvent(EventType::ParentChanging); }
    void OnParentChanged() override { OnEvent(EventType::ParentChanged); }

private:
    void OnEvent(EventType type) const;

    EventType enabledEvents = EventType::All;
};
ENUM_NAMES(MBEventLogger::EventType, Create, Start, Reset, Validate, Enable, Disable, Destroy, ParentChanging,
           CanvasChanged, CanvasGroupChanged, AnimationApplied, SizeChanged, ParentChanged, All)

}  // namespace Vrumble
