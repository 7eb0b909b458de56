#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class Progressbar;
class TextGUI;

/// One of a car's stats: a bar, and a text for developers.
class CarStatsItem final : public Component {
    DECLARE_TYPE(CarStatsItem)
public:
    void InitPoints(int points);
    void InitText(std::string text);
    Progressbar* GetProgressbar() const { return progressbar; }

private:
    Handle<Progressbar> progressbar;
    Handle<TextGUI> pointsLabel;  ///< may be missing
    Handle<TextGUI> rawLabel;
};

}  // namespace Vrumble
