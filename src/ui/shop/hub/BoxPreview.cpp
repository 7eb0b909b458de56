/*
 * Fills a list with rows that tell what the box holds. Each Refresh throws the old rows away and
 * builds new ones: chances per rarity for a box of cars, or the box's rewards when no chance row
 * came out. The picture is set once, at creation.
 */
#include "ui/shop/hub/BoxPreview.h"

#include <cmath>
#include <utility>

#include "economy/assets/RewardBoxAsset.h"
#include "economy/boxes/CarBox.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/BaseCountableReward.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"

namespace Vrumble {

DEFINE_TYPE(BoxPreview, BASES(Component) FIELDS(box, picture, list, chanceTemplate, contentTemplate))

void BoxPreview::OnCreate() {
    if (box) picture->Show(*box);
}

void BoxPreview::Refresh() {
    if (!box) return;
    // The list is emptied before its rows are destroyed, so it keeps no dead handles, and the
    // check for chance rows below starts from zero.
    for (LabeledIcon* row : std::exchange(content, {})) DestroyNow(&row->Owner());
    const auto* cars = dynamic_cast<const CarBox*>(box.Get());
    if (cars) ShowChances(*cars);
    if (!content.empty()) return;
    for (const auto& reward : Reward::GetFullProcessed(box->OpenReward())) {
        content.push_back(Instantiate(*contentTemplate, list.Get()));
        // Which car a box of cars has blueprints for is drawn anew when it is opened.
        const auto* counted = cars ? dynamic_cast<const ICountableReward*>(reward.get()) : nullptr;
        // For a box of cars only the type and amount are shown, so the row doesn't promise one
        // particular car.
        if (counted)
            content.back()->Show(BaseCountableReward(counted->Type(), counted->Amount()));
        else
            content.back()->Show(*reward);
    }
}

void BoxPreview::ShowChances(const CarBox& cars) {
    for (const Rarity* rarity : RaritySettings::Current().RarityGroups()) {
        const float chance = cars.GetRarityChance(*rarity);
        // When every rarity is skipped here, the list stays empty and Refresh shows the content
        // instead.
        if (chance <= 0) continue;
        LabeledIcon& row = *content.emplace_back(Instantiate(*chanceTemplate, list.Get()));
        // Rounds to a tenth of a percent: 0.1234 gives 123, shown as 12.3%.
        row.SetLabelText(Format("{0}: {1}%", rarity->DisplayName(), float(std::lround(chance * 1000)) / 10));
        row.SetColor(rarity->GetColor());
        row.GetInChildren<Progressbar>()->SetValue(float(rarity->RarityId() + 1));
    }
}

}  // namespace Vrumble
