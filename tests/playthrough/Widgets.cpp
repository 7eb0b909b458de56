#include "Widgets.h"

#include <string_view>

#include "economy/prices/MoneyPrice.h"
#include "economy/wallet/Money.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/base/Error.h"
#include "engine/base/NumberText.h"
#include "engine/scene/Scenes.h"
#include "ui/framework/bars/CircleIndexIndicator.h"
#include "ui/framework/bars/ImageProgressbar.h"
#include "ui/framework/bars/ItemsProgressbar.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/bars/SegmentedProgressbar.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/texts/TimerView.h"

using namespace Vrumble;

namespace {

/// The widget of that kind on or below the first object of that name.
template <class T>
T& Find(std::string_view name) {
    for (const SceneObject* root : Scenes::Active()->Roots())
        for (const Transform* place : root->GetAllInChildren<Transform>())
            if (place->Name() == name)
                if (T* found = place->Owner().GetInChildren<T>(true)) return *found;
    throw ArgumentError("there is no widget " + std::string(name));
}

void Set(Progressbar& bar, float value, float max) {
    bar.SetMaxValue(max);
    bar.SetValue(value);
}

std::string OutOf(float value, const char* max) {
    return ToText(value, "N0") + " / " + max;
}

}  // namespace

void FillWidgets() {
    const std::pair<WealthType::Money&, int> wallet[] = {
        {WealthType::Money::Bucks, 18240}, {WealthType::Money::Gold, 320}, {WealthType::Money::Bolts, 46}};
    for (const auto& [type, amount] : wallet) Money::Put(type, amount - Money::Get(type));

    Find<TabButton>("Daily").SetSelected(true);
    Find<TabButton>("Mine").SetSelected(true);

    Set(Find<Progressbar>("Points"), 62, 100);
    Set(Find<Progressbar>("Danger"), 30, 100);
    Set(Find<SegmentedProgressbar>("Hull"), 5, 8);
    Set(Find<SegmentedProgressbar>("Police"), 2, 4);
    Set(Find<SegmentedProgressbar>("Player"), 3, 4);
    Find<ProgressbarWithText>("Level").SetInfoGetter([](float value) { return OutOf(value, "10,000"); });
    Set(Find<ProgressbarWithText>("Level"), 8240, 10000);
    Set(Find<ProgressbarWithText>("Quest"), 5, 10);
    Find<ProgressbarWithText>("Blueprints").SetInfoGetter([](float value) { return OutOf(value, "20"); });
    Set(Find<ProgressbarWithText>("Blueprints"), 15, 20);
    Find<ItemsProgressbar<>>("Stars").SetValue(3);
    Find<CircleIndexIndicator>("Dots").SetCount(4);
    Find<ImageProgressbar>("Reloading").SetValue(0.6f);

    Find<Progressbar>("Rest").SetFraction(0.6f);

    Find<UI::TimerView>("Sale ends").Init(TimeSpan::FromHours(11.9999), {});
    const MoneyPrice price(&WealthType::Money::Gold, 60);
    for (const char* name : {"Upgrade now", "Too dear", "Great box", "Medium box"})
        Find<PriceIcon>(name).ShowInfo(&price);
}
