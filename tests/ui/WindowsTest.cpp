/*
 * Checks the life of windows: how they are shown and hidden, how a provider makes and sorts them,
 * and how a dialog is opened from one. Popup counts its hooks, while the fixture gathers every
 * error and exception message from the console. The tests therefore see both what a window did and
 * what was reported on the way. Templates are written by the tests themselves under the name of
 * the window's class.
 */
#include "TemplatesTest.h"
#include "engine/platform/Console.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/InstantShowHideHandlers.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/framework/windows/UITemplateSettings.h"
#include "ui/framework/windows/WindowsProvider.h"

namespace Vrumble {
namespace {

// Popup isn't reflected itself, so the classes below give SimpleWindow as their base. Level is
// what the provider sorts by.
template <int Level>
struct Popup : SimpleWindow, IProvidableWindow {
    int Priority() const override { return Level; }
    void OnShow() override { ++shows; }
    void OnHide() override {
        // Counted before the throw, so a failing hide counts too.
        ++hides;
        if (fails) throw std::runtime_error("stuck");
    }
    int shows = 0;
    int hides = 0;
    bool fails = false;
};
struct LowPopup : Popup<1> {
    REFLECT_CLASS(LowPopup, BASES(SimpleWindow))
};
struct MiddlePopup : Popup<3> {
    REFLECT_CLASS(MiddlePopup, BASES(SimpleWindow))
};
struct HighPopup : Popup<5> {
    REFLECT_CLASS(HighPopup, BASES(SimpleWindow))
};

class WindowsTest : public TemplatesTest {
protected:
    WindowsTest() {
        // The listener writes into this fixture, so its subscription is kept in the fixture's own
        // set. Other kinds of message are left out.
        subscriptions.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error || message.type == LogType::Exception) errors += message.text + "\n";
        }));
    }

    std::string errors;
    DisposableSet subscriptions;
};

// Unlike a plain view, a window with both a canvas and a group is shown by the group. With a
// canvas alone it has no separate handler.
TEST_F(WindowsTest, AWindowIsShownByWhatItsObjectHas) {
    const struct {
        const char* components;
        const TypeInfo* handler;  ///< null for the window's own
    } cases[] = {
        {R"({ "type": "Canvas" }, { "type": "CanvasGroup" })", &TypeOf<CanvasGroupShowHideHandler>()},
        {R"({ "type": "Canvas" })", nullptr},
        {R"({ "type": "SpriteImage" })", &TypeOf<ActivationShowHideHandler>()},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.components);
        auto& window = Make<LowPopup>(std::string(R"({ "components": [{ "type": "RectTransform" }, )") +
                                      each.components + R"(, { "type": "LowPopup" }]})");
        const auto* handler = dynamic_cast<Object*>(window.GetShowHideHandler());
        EXPECT_EQ(handler ? &handler->GetType() : nullptr, each.handler);
        EXPECT_TRUE(window.IsShowing());
        ViewExtensions::Show(&window);
        EXPECT_EQ(window.shows, 0) << "it was shown already";
        ViewExtensions::Hide(&window);
        // Hiding twice counts once, as OnHide runs on a change of state and not on each call.
        ViewExtensions::Hide(&window);
        EXPECT_EQ(window.hides, 1);
        EXPECT_FALSE(window.IsShowing());
        ViewExtensions::Show(&window);
        EXPECT_EQ(window.shows, 1);
    }
}

TEST_F(WindowsTest, AWindowThatEndsHidesFirst) {
    auto& window = Make<LowPopup>(R"({ "components": [
        { "type": "RectTransform" }, { "type": "Canvas" }, { "type": "LowPopup" }]})");
    window.fails = true;
    bool heard = false;
    // Hearing the event is not enough: hides must be 1 by then, which proves that OnHide ran
    // first, although it throws.
    window.Hided().Subscribe([&] { heard = window.hides == 1; }).KeepForever();
    DestroyNow(&window.Owner());
    EXPECT_TRUE(heard);
    EXPECT_NE(errors.find("stuck"), std::string::npos) << "what a hook throws is told, and stops nobody";
}

TEST_F(WindowsTest, TheProviderMakesEachWindowOnceAndSortsThem) {
    for (const char* name : {"LowPopup", "MiddlePopup", "HighPopup"})
        WriteTemplate(std::string("UI/") + name, std::string(R"({ "components": [
            { "type": "RectTransform" }, { "type": "Canvas" }, { "type": ")") +
                                                     name + R"(" }]})");
    auto& provider = *SceneObject::Create("Windows", &canvas)->Add<WindowsProvider>();
    EXPECT_EQ(WindowsProvider::Current(), &provider);

    // The windows are asked for in the order 5, 1, 3, so the order 1, 3, 5 in the container can't
    // come from the order of creation.
    HighPopup* high = provider.GetWindow<HighPopup>();
    EXPECT_FALSE(high->IsShowing());
    // A handle, because this window is destroyed below while the provider lives on.
    const Handle<LowPopup> low = provider.GetWindow<LowPopup>();
    provider.GetWindow<MiddlePopup>();
    std::string order;
    for (const Transform* child : provider.Container().Children()) order += child->Name() + " ";
    EXPECT_EQ(order, "LowPopup(Clone) MiddlePopup(Clone) HighPopup(Clone) ");
    EXPECT_EQ(provider.GetWindow<HighPopup>(), high);

    DestroyNow(&low->Owner());
    LowPopup* found = nullptr;
    // A destroyed window no longer counts as present, and the next GetWindow makes another one.
    EXPECT_FALSE(provider.HasWindow(found));
    EXPECT_TRUE(provider.GetWindow<LowPopup>());
    EXPECT_TRUE(provider.HasWindow(found));
    EXPECT_EQ(errors, "");
}

TEST_F(WindowsTest, AnyWindowCanAskInADialogInFrontOfIt) {
    EXPECT_TRUE(UITemplateSettings::Current().IsValid());
    auto& window = *canvas.Owner().Add<LowPopup>();
    // The dialog takes the order of the canvas it is given plus one: 10 gives 11.
    canvas.Get<Canvas>()->SetOrder(10);
    DialogWindow& dialog = *window.CreateOkDialog(canvas, "Точно?");
    EXPECT_TRUE(dialog.IsShowing());
    EXPECT_EQ(dialog.GetCanvas()->Order(), 11);
    EXPECT_EQ(dialog.GetInChildren<TextGUI>()->GetText(), "Точно?");

    bool isAnswered = false;
    dialog.Init([&] { isAnswered = true; });
    Step();
    // The tap goes to a fixed point of the screen, so moving the button in the dialog's template
    // breaks this test.
    Tap({750, 310});
    StepSeconds(0.2);
    EXPECT_TRUE(isAnswered);
    EXPECT_FALSE(dialog.IsShowing());
    EXPECT_EQ(errors, "");
}

TEST_F(WindowsTest, AMissingTemplateIsAnError) {
    EXPECT_EQ(SimpleWindow::LoadAndCreate<LowPopup>(canvas), nullptr);
    // The whole text is compared, so a second error would fail the test as well. The line break is
    // added by the fixture.
    EXPECT_EQ(errors, "ОШИБКА! ОТСУТСТВУЕТ ПРЕФАБ UI/LowPopup\n");
}

}  // namespace
}  // namespace Vrumble
