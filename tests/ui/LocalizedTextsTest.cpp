/*
 * Checks that a localizing component fills the text beside it from the CSV table in the chosen
 * language, and that a TextGUI passes what is set on it on to the text and the rectangle of its
 * object.
 */
#include "TemplatesTest.h"
#include "core/settings/Settings.h"
#include "ui/framework/texts/LocalizableTextObject.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {
namespace {

using LocalizedTextsTest = TemplatesTest;

TEST_F(LocalizedTextsTest, ATextIsInThePlayersLanguage) {
    Files::Write(resources / "CSV/Localization.csv", "key;English;Russian\nmenu.play;Play;Играть\n");
    const std::string json =
        R"({ "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" },
        { "type": "LocalizableTextGUI", "textKey": "menu.play" } ]})";
    Settings::SetLanguage(SystemLanguage::English);
    EXPECT_EQ(Make<Text>(json).GetText(), "Play");
    Settings::SetLanguage(SystemLanguage::Russian);
    // The object is built anew after the change of language; the one made for English is not asked
    // again.
    auto& text = Make<Text>(json);
    EXPECT_EQ(text.GetText(), "Играть");

    text.Get<LocalizableTextGUI>()->SwitchToFlexible();
    // A count of one shows that the switch left no second localizing component beside the first to
    // write the same text.
    EXPECT_EQ(text.Owner().GetAll<LocalizableTextGUI>().size(), 1u);
    EXPECT_TRUE(text.Get<LocalizableTextGUI_Flexible>());
    EXPECT_EQ(text.GetText(), "Играть");
    EXPECT_EQ(Make<Text>(R"({ "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" },
        { "type": "LocalizableTextGUI_Flexible", "textKey": "menu.play", "prefix": "«", "postfix": "»" } ]})")
                  .GetText(),
              "«Играть»");
}

TEST_F(LocalizedTextsTest, AWidgetTakesItsTextAlong) {
    auto& widget = Make<TextGUI>(R"({ "components": [ { "type": "RectTransform", "pivot": [0, 1] }, { "type": "Text" },
        { "type": "TextGUI" } ]})");
    widget.SetText("Hello");
    EXPECT_GT(widget.GetTextWidth(), 10);
    widget.SetEnabled(false);
    EXPECT_FALSE(widget.GetComponent().IsEnabled());
    widget.SetRect(120, 40);
    EXPECT_EQ(widget.GetRectTransform().Size(), Vector2(120, 40));
    // The new size must not shift the object: with its pivot at [0, 1], the anchored position
    // stays at zero.
    EXPECT_EQ(widget.GetRectTransform().AnchoredPosition(), Vector2::Zero());
}

}  // namespace
}  // namespace Vrumble
