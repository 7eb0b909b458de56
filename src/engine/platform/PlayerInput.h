#pragma once

#include <cstdint>
#include <vector>

union SDL_Event;
struct SDL_KeyboardEvent;

namespace Engine {

/// Reports to the InputQueue what the system tells of keys, mouse and fingers.
class PlayerInput {
public:
    void Read(const SDL_Event& event);
    /// Begins or ends the system's text input, as `Input::IsTextWanted` asks; a phone shows its keyboard meanwhile.
    void FollowTextWish();

private:
    void ReadKey(const SDL_KeyboardEvent& event);
    /// The id of that finger's touch.
    int Begin(std::int64_t finger);
    /// -1 when it isn't on the screen.
    int Find(std::int64_t finger) const;

    std::vector<std::int64_t> fingers;  ///< the system's names for those on the screen, that of touch 1 first
    bool isOrdering = false;            ///< Ctrl or Super is held: letters mean no text then
    bool isTextWanted = true;           ///< as the system begins on machines with a keyboard
};

}  // namespace Engine
