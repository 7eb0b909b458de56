/*
 * Defines the offer asset's type entry: its base, the offer and two templates.
 */
#include "economy/offers/ScriptableOffer.h"

#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ClickableLabelView.h"

namespace Vrumble {

DEFINE_TYPE(ScriptableOffer, BASES(Asset) FIELDS(offer, customWindow, customLabel))

}  // namespace Vrumble
