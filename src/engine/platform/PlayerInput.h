#pragma once

#include <cstdint>
#include <vector>

union SDL_Event;

namespace Engine {

/// Reports to the InputQueue what the system tells of keys, mouse and fingers.
class PlayerInput {
public:
    void Read(const SDL_Event& event);
    /// Begins or ends the system's text input, as `Input::IsTextWanted` asks; a phone shows its keyboard meanwhile.
    void FollowTextWish();

private:
    int Begin(std::int64_t finger);
    int Find(std::int64_t finger) const;

    std::vector<std::int64_t> fingers;  ///< the system's names for those on the screen, by the id of their touch
    bool isTextWanted = true;           ///< as the system begins on machines with a keyboard
};

}  // namespace Engine
