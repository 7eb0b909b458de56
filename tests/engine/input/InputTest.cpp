/*
 * Feeds key and touch events into the input queue and checks what the game sees of them in each
 * frame. The queue can take many events at once; a step hands on as many as one frame can show and
 * keeps the rest for later ones. The fixture writes the state of each frame as a short text, so
 * that a whole sequence can be compared in one line.
 */
#include "engine/input/Input.h"

#include "GameTest.h"
#include "engine/input/InputQueue.h"

namespace Engine {
namespace {

class InputTest : public GameTest {
protected:
    /// "d" went down, "h" is held, "u" came up.
    static std::string StateOf(Key key) {
        std::string state;
        if (Input::WentDown(key)) state += 'd';
        if (Input::IsDown(key)) state += 'h';
        if (Input::CameUp(key)) state += 'u';
        return state;
    }

    /// The state of the key in that many frames.
    std::string Follow(Key key, int frames) {
        // Each frame ends with a space, even when it has no letters: "u  " is a frame with the
        // release and then an empty one.
        std::string states;
        for (int i = 0; i < frames; ++i) {
            Step();
            states += StateOf(key) + ' ';
        }
        return states;
    }

    /// "0B(1,2)": touch 0 began at (1, 2).
    std::string StepTouches() {
        Step();
        std::string result;
        // The phase picks its letter by number: began, held, ended, cancelled. Of the movement
        // only x is written.
        for (const Touch& touch : Input::Touches())
            result += std::to_string(touch.id) + "BHEC"[int(touch.phase)] + '(' +
                      std::to_string(int(touch.position.x)) + ',' + std::to_string(int(touch.position.y)) + ")+" +
                      std::to_string(int(touch.movement.x)) + ' ';
        return result;
    }
};

TEST_F(InputTest, KeysShowEveryPressHoweverShort) {
    InputQueue::PressKey(Key::Escape);
    InputQueue::PressKey(Key::Escape);  // held long enough to repeat
    // The repeated press gives no second "d"; the key is simply held.
    EXPECT_EQ(Follow(Key::Escape, 2), "dh h ");
    InputQueue::ReleaseKey(Key::Escape);
    EXPECT_EQ(Follow(Key::Escape, 2), "u  ");

    // Two taps are four events of one key. Each gets its own frame, so that no press is lost, and
    // the fifth frame is empty.
    InputQueue::TapKey(Key::Escape);
    InputQueue::TapKey(Key::Escape);
    EXPECT_EQ(Follow(Key::Escape, 5), "dh u dh u  ");

    // Presses of different keys don't wait for each other; both arrive in one step.
    InputQueue::PressKey(Key::A);
    InputQueue::PressKey(Key::Up);
    Step();
    EXPECT_EQ(Input::Axis("Horizontal"), -1);
    EXPECT_EQ(Input::Axis("Vertical"), 1);
    EXPECT_TRUE(Input::AnyWentDown());
    EXPECT_FALSE(Input::IsButtonDown("Submit"));
    EXPECT_THROW(Input::Axis("Sideways"), std::exception);
    InputQueue::ReleaseAll();
    EXPECT_EQ(Follow(Key::A, 2), "u  ");
    EXPECT_FALSE(Input::AnyIsDown());
}

TEST_F(InputTest, TouchesBeginMoveAndEndInFramesOfTheirOwn) {
    InputQueue::BeginTouch(0, {10, 20});
    // The beginning has a frame to itself. Both moves then join the end in the next one: from 10
    // to 15 is +5. The tap with the same finger has to wait until that is over.
    InputQueue::MoveTouch(0, {13, 20});
    InputQueue::MoveTouch(0, {15, 20});
    InputQueue::EndTouch(0);
    InputQueue::Tap({7, 7}, 0);
    EXPECT_EQ(StepTouches(), "0B(10,20)+0 ");
    EXPECT_EQ(StepTouches(), "0E(15,20)+5 ");
    EXPECT_EQ(StepTouches(), "0B(7,7)+0 ");
    EXPECT_EQ(StepTouches(), "0E(7,7)+0 ");
    EXPECT_EQ(StepTouches(), "");

    // Touches are listed in the order in which they began, not by their number.
    InputQueue::BeginTouch(1, {1, 1});
    InputQueue::BeginTouch(0, {2, 2});
    EXPECT_EQ(StepTouches(), "1B(1,1)+0 0B(2,2)+0 ");
    InputQueue::EndTouch(1);
    EXPECT_EQ(StepTouches(), "1E(1,1)+0 0H(2,2)+0 ");
    // Whatever is still down is cancelled and not ended, so the game can tell the two apart.
    InputQueue::ReleaseAll();
    EXPECT_EQ(StepTouches(), "0C(2,2)+0 ");

    // No touch 0 is down, so none appears, yet the pointer moves there.
    InputQueue::MoveTouch(0, {30, 40});
    EXPECT_EQ(StepTouches(), "");
    EXPECT_EQ(Input::PointerPosition(), Vector2(30, 40));
}

TEST_F(InputTest, TypingKeepsItsOrder) {
    // All four arrive in a single frame, keys and text in one list. The A carries the shift that
    // was pressed before it, and the next step empties the list.
    InputQueue::PressKey(Key::LeftShift);
    InputQueue::PressKey(Key::A);
    InputQueue::Type("Ф");
    InputQueue::PressKey(Key::Backspace);
    Step();
    const auto& typed = Input::Keystrokes();
    ASSERT_EQ(typed.size(), 4u);
    EXPECT_TRUE(typed[1].key == Key::A && typed[1].shift);
    EXPECT_EQ(typed[2].text, "Ф");
    EXPECT_EQ(typed[3].key, Key::Backspace);
    Step();
    EXPECT_TRUE(Input::Keystrokes().empty());
}

}  // namespace
}  // namespace Engine
