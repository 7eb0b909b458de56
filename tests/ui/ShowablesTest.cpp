/*
 * Checks how things with an icon and a text are shown: colours become markup around a text, and an
 * icon takes its size from the options and the limits of its view. A reward defined here stands
 * for content that brings its own options, while plain showables get theirs with the call or have
 * none. The expected sizes are worked out from the sprite, so they hold for whatever pixels per
 * unit the image uses.
 */
#include "TemplatesTest.h"
#include "engine/graphics/Texture.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/showables/IDetailedShowable.h"
#include "ui/framework/showables/IOptionedShowable.h"
#include "ui/framework/showables/Showable.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {
namespace {

class ShowablesTest : public TemplatesTest {
protected:
    // The picture is 80 × 40, twice as wide as high, so a mixed-up width and height shows in the
    // results. Each call makes a new texture and sprite.
    static Sprite* MakeSprite() {
        auto* texture = Assets::Create<Texture>("Picture");
        texture->SetUp(80, 40);
        return Sprite::Create(*texture);
    }
};

/// What the economy's rewards are: a description with texts and icon options of its own.
struct ShownReward final : Asset, IDetailedShowable, IOptionedShowable, IDetailedInfo {
    REFLECT_CLASS(ShownReward, BASES(Asset) FIELDS(name, options))

    Sprite* GetIcon() const override { return icon; }
    std::string Info() const override { return name; }
    IconOptions GetIconOptions() const override { return options; }
    // The reward is its own detailed info, so the reference lives as long as the reward.
    const IDetailedInfo& DetailedInfo() const override { return *this; }
    OptionedText GetName() const override { return {name, Color(1, 0.5f, 0)}; }
    // A clear colour stands for no colour at all, so this text carries no options, unlike the
    // name.
    OptionedText ShortInfo() const override { return {name, Color::Clear()}; }
    std::optional<OptionedText> HasDescription() const override { return std::nullopt; }

    std::string name = "Box";
    Handle<Sprite> icon;
    IconOptions options;
};

TEST_F(ShowablesTest, TextsCarryTheirColour) {
    const struct {
        Color color;
        const char* text;
    } cases[] = {
        {{1, 0.5f, 0, 1}, "<color=#FF8000FF>abc</color>"},
        {{2, -1, 0, 0.25f}, "<color=#FF000040>abc</color>"},
    };
    // Channels are clamped to 0..1 and rounded to a byte: 0.5 gives 127.5 and so 80 in hex, 0.25
    // gives 63.75 and so 40, while 2 becomes FF and -1 becomes 00.
    for (const auto& each : cases) EXPECT_EQ(TextColorOptions(each.color).Format("abc"), each.text);

    const OptionedText coloured("abc", Color(1, 0, 0));
    EXPECT_EQ(std::string(coloured), "abc");
    // Stops the test here if there is no format, because the next line follows the pointer.
    ASSERT_TRUE(coloured.GetFormat<ITextColorOptions>());
    EXPECT_EQ(coloured.GetFormat<ITextColorOptions>()->GetColor(), Color(1, 0, 0));
    EXPECT_FALSE(OptionedText("abc", Color::Clear()).HasOptions());
}

TEST_F(ShowablesTest, AnIconIsAsLargeAsItsOptionsSay) {
    auto& icon = Make<LabeledIcon>(R"({ "components": [
        { "type": "RectTransform", "sizeDelta": [300, 300] },
        { "type": "LabeledIcon", "icon": "#Icon:SpriteImage", "label": "#Label:TextGUI", "searchCustomOptions": true,
          "sizeLimits": "LimitToBase", "iconValidation": "DisableIconAndText" } ],
        "children": [
        { "name": "Icon", "components": [ { "type": "RectTransform", "sizeDelta": [100, 80] }, { "type": "SpriteImage" } ] },
        { "name": "Label", "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" } ] } ]})");
    RectTransform& rect = icon.Icon()->GetRectTransform();
    auto& reward = *Assets::Create<ShownReward>("Reward");
    reward.icon = MakeSprite();
    // 80 pixels are the sprite's width, or its height of 40 doubled. The scale of 2 below
    // therefore gives a height of native and a width of twice that.
    const float native = 80 / icon.Icon()->PixelsPerUnit();

    // The factor applies to the size in the layout, 100 × 80, each time. Applied to the current
    // size, the second round would give 225 × 180.
    for (int i = 0; i < 2; ++i) {  // shown again, it doesn't grow
        reward.options = {1.5f, ResizeMode::MultiplyDefault};
        icon.Show(reward);
        EXPECT_EQ(rect.SizeDelta(), Vector2(150, 120));
        EXPECT_EQ(icon.LabelText(), "Box");
    }
    reward.options = {2, ResizeMode::SetNativeFirst};
    icon.Show(reward);
    EXPECT_EQ(rect.SizeDelta(), Vector2(2 * native, native));

    icon.Show(Showable("None", nullptr));
    // Without a sprite, DisableIconAndText switches off both the image and the label.
    EXPECT_FALSE(icon.Icon()->IsEnabled());
    EXPECT_FALSE(icon.GetInChildren<Text>(true)->IsEnabled()) << "the text goes with its widget";
}

TEST_F(ShowablesTest, AnIconThatFilledItsPlaceStaysWithinIt) {
    auto& icon = Make<LabeledIcon>(R"({ "components": [
        { "type": "RectTransform", "sizeDelta": [60, 60] },
        { "type": "LabeledIcon", "icon": "#Icon:SpriteImage", "sizeLimits": "LimitToBase" } ],
        "children": [ { "name": "Icon", "components": [
            { "type": "RectTransform", "hold": "Fill", "sizeDelta": [0, 0] }, { "type": "SpriteImage" } ] } ]})");
    // Here native is the sprite's real height in units, so dividing a wished height by it gives
    // the scale: 60 / native * 2 asks for a height of 120.
    const float native = MakeSprite()->Part().size.y / icon.Icon()->PixelsPerUnit();
    icon.Show(Showable("", MakeSprite()), IconOptions(60 / native * 2, ResizeMode::SetNativeFirst));
    // Width and height are limited separately, to the 60 × 60 the icon filled in its layout; the
    // 2:1 shape is not kept.
    EXPECT_EQ(icon.Icon()->GetRectTransform().Size(), Vector2(60, 60)) << "it wanted 240 × 120";
    icon.Show(Showable("", MakeSprite()), IconOptions(20 / native, ResizeMode::SetNativeFirst));
    // A smaller icon is moved half-way towards the place it filled: (40 + 60) / 2 = 50 and (20 +
    // 60) / 2 = 40.
    EXPECT_EQ(icon.Icon()->GetRectTransform().Size(), Vector2(50, 40)) << "half-way from 40 × 20";
}

}  // namespace
}  // namespace Vrumble
