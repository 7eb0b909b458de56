/*
 * Turns a typed line into a command with its arguments, and decides whether a cheat's handler may
 * run.
 */
#include "devtools/console/Cheat.h"

#include "app/profile/Profile.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

namespace Vrumble {

std::string Cheat::Invoke(const CheatArgs& args) const {
    const int count = int(args.size());
    // Checked before access and before the handler, which can therefore read its first
    // `minArgsCount` arguments without looking.
    if (count < minArgsCount) {
        return Format("not enough parameters ({0} required, current count {1}{2})", minArgsCount, count,
                      args.empty() ? "" : "; args: " + Join(args, "', '"));
    }
    return requireAccess && !Profile::HasAccess() ? "access error" : handler(args);
}

CheatCommand CheatCommand::FromInput(const std::string& input) {
    CheatArgs words;
    // Doubled spaces leave blank pieces, which are dropped. "Ab  Shop 2" gives the name "ab" and
    // the arguments "Shop" and "2", which keep their case; a blank line gives an empty name.
    for (const auto& piece : Split(input, " "))
        if (!IsBlank(piece)) words.emplace_back(Trim(piece));
    if (words.empty()) return {};
    return {ToLower(words.front()), {words.begin() + 1, words.end()}};
}

}  // namespace Vrumble
