#pragma once

#include <functional>
#include <utility>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {
struct PointerEvent;
}  // namespace Engine

namespace Vrumble {

/// A place for a sector, which can be pressed on its collider.
class EmptyCell final : public Component, public IPressReceiver {
    DECLARE_TYPE(EmptyCell)
public:
    void Init(std::function<void(EmptyCell&)> action) { onClick = std::move(action); }
    void OnPress(const PointerEvent& event) override;
    void OnRelease(const PointerEvent&) override {}

private:
    std::function<void(EmptyCell&)> onClick;
};

}  // namespace Vrumble
