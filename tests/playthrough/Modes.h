#pragma once

#include <string_view>

class Player;

/// Plays the tour of that name, if it is "story", "chasing" or "zombie". Each needs a fresh start, and raises an error
/// when the game doesn't go as it should.
void PlayModes(Player& player, std::string_view tour);
