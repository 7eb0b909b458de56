/*
 * Writes a stat's points to its bar and to the label if there is one, and sets a separate raw text
 * on request.
 */
#include "ui/menu/workshop/CarStatsItem.h"

#include <utility>

#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(CarStatsItem, BASES(Component) FIELDS(progressbar, pointsLabel, rawLabel))

void CarStatsItem::InitPoints(int points) {
    progressbar->SetValue(float(points));
    if (pointsLabel) pointsLabel->SetText(std::to_string(points));
}

void CarStatsItem::InitText(std::string text) {
    rawLabel->SetText(std::move(text));
}

}  // namespace Vrumble
