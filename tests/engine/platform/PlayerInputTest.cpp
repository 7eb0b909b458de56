/*
 * Feeds hand-made SDL events into PlayerInput and checks what Input reports of them. Events are
 * read first and a frame is stepped after that, since Input is asked for what the new frame holds.
 * One test follows the ids of touches by fingers and mouse, the other the text that key presses
 * and pasting produce.
 */
#include "engine/platform/PlayerInput.h"

#include <SDL.h>

#include "GameTest.h"
#include "engine/input/Input.h"

namespace Engine {
namespace {

class PlayerInputTest : public GameTest {
protected:
    // The clipboard needs SDL's video part, and the offscreen driver provides it without a
    // display. It has to be chosen before SDL_Init.
    PlayerInputTest() {
        ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
        ::SDL_Init(SDL_INIT_VIDEO);
    }
    ~PlayerInputTest() override { ::SDL_Quit(); }

    // Sends key down, text and key up in this order and within one frame. An empty text sends no
    // text event, as with keys that type nothing.
    void Press(SDL_Scancode place, int modifiers, const char* text) {
        SDL_Event key{.key = {.type = SDL_KEYDOWN}};
        key.key.keysym.scancode = place;
        key.key.keysym.mod = Uint16(modifiers);
        input.Read(key);
        SDL_Event typed{.text = {.type = SDL_TEXTINPUT}};
        ::SDL_strlcpy(typed.text.text, text, sizeof typed.text.text);
        if (*text) input.Read(typed);
        key.key.type = SDL_KEYUP;
        input.Read(key);
    }
    std::string TypedInOneFrame() {
        Step();
        std::string typed;
        for (const Input::Keystroke& stroke : Input::Keystrokes()) typed += stroke.text;
        return typed;
    }

    PlayerInput input;
};

TEST_F(PlayerInputTest, AFingerAndTheMouseAreTwo) {
    const auto read = [&](Uint32 type, SDL_FingerID finger) {
        SDL_Event event{.tfinger = {.type = type, .fingerId = finger, .x = 0.5f}};
        // Finger 0 stands for the left mouse button here.
        if (finger == 0) event = {.button = {.type = type, .button = SDL_BUTTON_LEFT}};
        input.Read(event);
        Step();
        std::string touches;
        for (const Touch& touch : Input::Touches())
            if (!touch.IsOver()) touches += std::to_string(touch.id) + ' ';
        return touches;
    };
    // The mouse has id 0, so fingers count from 1, whatever ids SDL gives them.
    EXPECT_EQ(read(SDL_FINGERDOWN, 700), "1 ");
    EXPECT_TRUE(Input::IsByFinger());
    EXPECT_EQ(read(SDL_MOUSEBUTTONDOWN, 0), "1 0 ");
    EXPECT_FALSE(Input::IsByFinger());
    EXPECT_EQ(read(SDL_FINGERDOWN, 701), "1 0 2 ");
    EXPECT_EQ(read(SDL_MOUSEBUTTONUP, 0), "1 2 ");
    EXPECT_EQ(read(SDL_FINGERUP, 700), "2 ");
    // Lifting finger 700 has freed id 1, which the new finger takes. It is still listed after the
    // older touch 2.
    EXPECT_EQ(read(SDL_FINGERDOWN, 702), "2 1 ");
}

TEST_F(PlayerInputTest, PastesByTheKeysPlace) {
    ::SDL_SetClipboardText("copied");
    // A scancode names a key by its place, so the V key pastes even where the layout types another
    // letter there. The letter that comes along with Ctrl has to vanish: the second case expects
    // the clipboard's text alone, the third nothing.
    const struct {
        const char* what;
        SDL_Scancode place;
        int modifiers;
        const char* text;
        const char* typed;
    } cases[] = {
        {"a letter", SDL_SCANCODE_V, KMOD_NONE, "м", "м"},
        {"Ctrl+V, Russian", SDL_SCANCODE_V, KMOD_RCTRL, "м", "copied"},
        {"Ctrl+C, Russian", SDL_SCANCODE_C, KMOD_LCTRL, "с", ""},
        {"Shift+Insert", SDL_SCANCODE_INSERT, KMOD_LSHIFT, "", "copied"},
        {"Super+V", SDL_SCANCODE_V, KMOD_LGUI, "v", ""},
        {"a capital after all that", SDL_SCANCODE_V, KMOD_LSHIFT, "V", "V"},
    };
    Input::SetTextWanted(true);
    for (const auto& test : cases) {
        Press(test.place, test.modifiers, test.text);
        EXPECT_EQ(TypedInOneFrame(), test.typed) << test.what;
        Step();
    }
}

}  // namespace
}  // namespace Engine
