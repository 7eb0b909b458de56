#pragma once

#include <cstdint>

#include "core/components/CounterValueView.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/lists/ItemView.h"

namespace Engine {
class Slider;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// How much a ride has counted of one kind.
struct ScoreEntry {
    const ScoreSystem::ScoreType* type = nullptr;
    std::int64_t amount = 0;
};

/// Shows one entry of a score sheet, and can count up to it. Each of its widgets may be missing.
class ScoreProgressItem final : public ItemView<ScoreEntry> {
    DECLARE_TYPE(ScoreProgressItem)
public:
    void SetData(ScoreEntry value) override;
    void SetMaxValue(std::int64_t value);
    void SetValue(double value);
    /// Counts from 0, and sends in each frame of that. Disposing it early shows the whole amount.
    Stream<Unit> AnimatedFill();

private:
    void ShowAmount() { SetValue(double(data.amount)); }

    Handle<SpriteImage> icon;
    Handle<TextGUI> title;
    Handle<Slider> progressbar;
    Handle<TextGUI> progressCount;
    float maxTime = 2;  ///< seconds: the base time of the counter

    CounterValueView counterValue;
};

}  // namespace Vrumble
