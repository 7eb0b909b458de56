/*
 * Writes a car's picture and name, and uses its rarity for the text, the colour of text and band,
 * and the number of bars.
 */
#include "ui/shop/rewards/CarRewardLabel.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(CarRewardLabel, BASES(Component) FIELDS(icon, carName, carRarity, rarityBars, rarityBand))

void CarRewardLabel::Show(const IShowable& car, const Rarity& rarity) {
    icon->SetSprite(car.GetIcon());
    carName->SetText(car.Info());
    carRarity->SetText(rarity.DisplayName());
    carRarity->SetColor(rarity.GetColor());
    // Ids count from zero, so id 0 lights one bar and id 3 lights four.
    rarityBars->SetValue(float(rarity.RarityId() + 1));
    rarityBand->SetColor(rarity.GetColor());
}

}  // namespace Vrumble
