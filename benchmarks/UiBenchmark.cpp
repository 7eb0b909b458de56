#include <benchmark/benchmark.h>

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

}  // namespace
}  // namespace Engine
