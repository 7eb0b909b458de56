/*
 * Builds a small view from JSON, switches it to promo mode and leaves that mode with the Escape
 * key. In between, the listed canvas has to be off while the area of the floating points stays
 * visible on a canvas of its own.
 */
#include "TemplatesTest.h"
#include "core/components/PromoGameViewController.h"

using namespace Vrumble;

namespace {

// Plays the provider of the floating points: the controller reads the area from it and hands it
// another through InitArea.
struct Counter : Component, IFloatingPoints {
    REFLECT_CLASS(Counter, BASES(Component))
    RectTransform* ContentArea() const override { return area; }
    void InitArea(RectTransform& value) override { area = &value; }
    Handle<RectTransform> area;
};

using PromoGameViewTest = TemplatesTest;

TEST_F(PromoGameViewTest, OnlyTheFloatingPointsStayUntilTheBackKey) {
    auto& promo = Make<PromoGameViewController>(R"({ "components": [
        { "type": "RectTransform" }, { "type": "Counter" },
        { "type": "PromoGameViewController", "comboProvider": "#:Counter", "canvasesToHide": ["#Hud:Canvas"],
          "unhideableCanvasTemplate": "#Always:Canvas" } ],
        "children": [
        { "name": "Hud", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ] },
        { "name": "Always", "components": [ { "type": "RectTransform" }, { "type": "Canvas" } ] } ]})");
    const Canvas& hud = *promo.GetTransform().Find("Hud")->Get<Canvas>();
    Counter& counter = *promo.Get<Counter>();
    RectTransform& area = Add("Area", hud.GetRectTransform(), {0, 0}, {100, 100});
    counter.area = &area;

    promo.SetViewToPromoMode();
    // Repeated on purpose: a second call must not spoil what Escape restores.
    promo.SetViewToPromoMode();
    EXPECT_FALSE(hud.IsEnabled());
    ASSERT_TRUE(counter.area->Get<Canvas>());
    EXPECT_TRUE(counter.area->Get<Canvas>()->IsEnabled());
    Step(3);
    InputQueue::TapKey(Key::Escape);
    Step(2);
    EXPECT_TRUE(hud.IsEnabled());
    // The counter ends with the rectangle of Hud, the parent of the area it had at first.
    EXPECT_EQ(counter.area.Get(), &hud.GetRectTransform());
}

}  // namespace
