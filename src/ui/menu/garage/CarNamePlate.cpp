/*
 * Writes a car's name on the plate and colours those rarity parts that the plate has. The name
 * label has to be there; the others are checked first.
 */
#include "ui/menu/garage/CarNamePlate.h"

#include "engine/ui/Graphic.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(CarNamePlate, BASES(Component) FIELDS(modelName, rarityName, rarityBand, rarityBars))

void CarNamePlate::Show(const PlayableArcadeCarAsset& car) const {
    modelName->SetText(car.ModelName());
    const Rarity* rarity = car.Metadata().GetRarity();
    if (!rarity) return;
    if (rarityName) {
        rarityName->SetText(rarity->DisplayName());
        rarityName->SetColor(rarity->GetColor());
    }
    if (rarityBand) rarityBand->SetColor(rarity->GetColor());
    // Raised by one so that the rarity with id 0 still fills a bar: id 3 gives 4.
    if (rarityBars) rarityBars->SetValue(float(rarity->RarityId() + 1));
}

}  // namespace Vrumble
