#include <benchmark/benchmark.h>

#include "engine/assets/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/LineLayout.h"

namespace Engine {
namespace {

/// 25 rows of 20 things each, held by layout groups: texts, pictures and buttons.
Text& FillScreen() {
    RectTransform* screen = RectTransform::Create("Screen");
    screen->Owner().Add<Canvas>();
    screen->Owner().Add<ColumnLayout>();
    Text* last = nullptr;
    for (int y = 0; y < 25; ++y) {
        RectTransform* row = RectTransform::Create("Row", screen);
        row->Owner().Add<RowLayout>()->SetResizes(true, false);
        row->Owner().Add<ContentFitter>();
        for (int x = 0; x < 20; ++x) {
            RectTransform* item = RectTransform::Create("Item", row);
            item->SetSize({50, 25});
            if (x % 2 == 0) {
                item->Owner().Add<SpriteImage>();
                item->Owner().Add<Button>();
            } else {
                last = item->Owner().Add<Text>();
                last->SetText("18,240");
            }
        }
    }
    return *last;
}

/// A frame of a screen with 500 visible elements.
void UiFrame(benchmark::State& state) {
    Text& text = FillScreen();
    const bool changesText = state.range(0) != 0;
    int number = 0;
    Frame::Run(0.01);
    for (auto _ : state) {
        if (changesText) text.SetText(std::to_string(++number));
        Frame::Run(0.01);
    }
    DestroyNow(Scenes::Active()->Roots().back());
}
BENCHMARK(UiFrame)->ArgName("text changes")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

/// The same with the game's own widgets: a hundred rows of players in a list, and all other widgets in front.
void WidgetsFrame(benchmark::State& state) {
    SceneObject& page = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/Widgets"));
    RectTransform* list = RectTransform::Create("List", &page.GetTransform());
    list->SetAsFirstSibling();
    list->Owner().Add<ColumnLayout>();
    const auto* row = Assets::Load<SceneObject>("Prefabs/UI/Kit/ListRow");
    for (int i = 0; i < 100; ++i) Instantiate(*row, list);
    // A plate that is as wide as its text, in a row that is as long as its plates.
    Text& text = *page.GetTransform().Find("Page/Facts/Money/Gold/Label")->Get<Text>();

    int number = 0;
    Frame::Run(0.01);
    for (auto _ : state) {
        if (state.range(0) != 0) text.SetText(std::to_string(++number));
        Frame::Run(0.01);
    }
    state.counters["elements"] = double(page.GetAllInChildren<Graphic>().size());
    DestroyNow(&page);
}
BENCHMARK(WidgetsFrame)->ArgName("text changes")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
