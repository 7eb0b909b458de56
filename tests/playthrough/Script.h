#pragma once

#include <iosfwd>

class Player;

/// What the lines of a script can say.
extern const char* const ScriptHelp;

/// Plays line by line, so that one can try something out without a new build.
void PlayScript(Player& player, std::istream& lines);
