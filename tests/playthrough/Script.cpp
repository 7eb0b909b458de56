/*
 * Turns lines of text into calls on a Player. PlayScript takes the first word of a line, finds it
 * in the table of Commands and hands over the rest of the line as a stream, from which the command
 * reads its own arguments in order. What is missing, unreadable or unknown throws an ArgumentError
 * that ends the script there, after the lines before it have been played.
 */
#include "Script.h"

#include <functional>
#include <iomanip>
#include <istream>
#include <map>
#include <sstream>
#include <string>
#include <type_traits>

#include "MenuSteps.h"
#include "Player.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"

using namespace Engine;

// Written by hand beside the table in Commands, so a new command needs a line in both. The extern
// in the header makes this constant visible to other sources; a constant would otherwise stay
// private to this one.
const char* const ScriptHelp =
    "  missions NUMBER           in the first line: the player has that many behind him, and the tutorial\n"
    "  wait SECONDS              roam SECONDS             picture NAME\n"
    "  button NAME [TIMES]       tap X Y [TIMES]          key NAME [TIMES]       hold KEY SECONDS\n"
    "  screen WIDTH HEIGHT       language NAME            connected 0|1          focus 0|1\n"
    "  scene INDEX               hurt PART                wreck\n"
    "  achieve SCORE AMOUNT      as if the player had done it, such as vrumble.lamppost 5\n"
    "  clock HOURS               sets the device's clock that far ahead, or back\n"
    "  report MILLISECONDS       tells of each frame that takes longer without being drawn\n";

namespace {

// Takes the next word as a value of that type, and throws if there is none or it doesn't fit. A
// bool has to be 0 or 1.
template <class T>
T Next(std::istream& words) {
    T value{};
    // Decided while compiling, since std::quoted doesn't accept numbers. With quotes a string may
    // hold spaces: "Got it" is one argument, while Got it without them gives just Got.
    if constexpr (std::is_same_v<T, std::string>) {
        words >> std::quoted(value);
    } else {
        words >> value;
    }
    if (!words) throw ArgumentError("something is missing");
    return value;
}

/// Reads one of an enumeration's names.
template <class T>
T Named(std::istream& words) {
    const auto name = Next<std::string>(words);
    // There is no list of names to search, so it prints the values from 0 to 255 and compares. An
    // enumerator above 255 wouldn't be found.
    for (int value = 0; value < 256; ++value)
        if (Format("{0}", T(value)) == name) return T(value);
    throw ArgumentError("nothing is called " + name);
}

/// As often as the line's last word says; once without it.
void Repeat(std::istream& words, const std::function<void()>& action) {
    int times = 1;
    // At the end of the line nothing can be read and the 1 stays as it is, which makes the number
    // optional.
    words >> times;
    while (times-- > 0) action();
}

using Command = std::function<void(Player&, std::istream&)>;

// Built at the first call and kept, so the pointers that find returns stay valid.
const std::map<std::string, Command>& Commands() {
    static const std::map<std::string, Command> commands = {
        {"wait", [](Player& player, std::istream& words) { player.Wait(Next<double>(words)); }},
        {"roam", [](Player& player, std::istream& words) { player.Roam(Next<double>(words)); }},
        {"picture", [](Player& player, std::istream& words) { player.Picture(Next<std::string>(words)); }},
        {"button",
         [](Player& player, std::istream& words) {
             // The name is read once, before Repeat takes the number that follows it. Reading it
             // inside the action would use up the line at the first round.
             const auto name = Next<std::string>(words);
             Repeat(words, [&] { player.TapButton(name); });
         }},
        {"tap",
         [](Player& player, std::istream& words) {
             // Two declarations in a row are read from left to right. As two arguments of one
             // call, x and y could be read in either order.
             const auto x = Next<float>(words), y = Next<float>(words);
             Repeat(words, [&] { player.Tap(x, y); });
         }},
        {"key",
         [](Player& player, std::istream& words) {
             const Key key = Named<Key>(words);
             Repeat(words, [&] { player.Press(key); });
         }},
        {"hold",
         [](Player& player, std::istream& words) {
             const Key key = Named<Key>(words);
             player.Hold(key, Next<double>(words));
         }},
        {"screen",
         [](Player& player, std::istream& words) {
             // Read in a statement of its own, so that the width surely comes before the height.
             const int width = Next<int>(words);
             player.SetScreen(width, Next<int>(words));
         }},
        {"language", [](Player& player, std::istream& words) { player.SetLanguage(Named<SystemLanguage>(words)); }},
        {"connected", [](Player& player, std::istream& words) { player.SetConnected(Next<bool>(words)); }},
        {"clock", [](Player& player, std::istream& words) { player.MoveClock(Next<double>(words)); }},
        {"focus", [](Player& player, std::istream& words) { player.SetFocus(Next<bool>(words)); }},
        {"scene", [](Player& player, std::istream& words) { player.SwitchTo(Next<int>(words)); }},
        {"missions", [](Player&, std::istream& words) { Vrumble::BeginPastTutorial(Next<int>(words)); }},
        {"achieve",
         [](Player& player, std::istream& words) {
             const auto type = Next<std::string>(words);
             player.Achieve(type, Next<int>(words));
         }},
        {"hurt", [](Player& player, std::istream& words) { player.Hurt(Next<float>(words)); }},
        {"report", [](Player& player, std::istream& words) { player.ReportFramesOver(Next<double>(words)); }},
        {"wreck", [](Player& player, std::istream&) { player.Wreck(); }},
    };
    return commands;
}

}  // namespace

void PlayScript(Player& player, std::istream& lines) {
    for (std::string line; std::getline(lines, line);) {
        // Without a # find returns npos, and substr keeps the whole line. "wait 2 # for the tip"
        // becomes "wait 2 ". Quotes don't protect a #.
        std::istringstream words(line.substr(0, line.find('#')));
        std::string name;
        // Blank lines and lines with nothing but a remark have no first word.
        if (!(words >> name)) continue;
        const auto command = Commands().find(name);
        if (command == Commands().end()) throw ArgumentError("no such command: " + line);
        command->second(player, words);
    }
}
