#pragma once

#include <string>

namespace Vrumble::Proofreader {

/// Reads every text that is drawn. A key in place of words, an unfilled "{0}" and a letter that the font lacks are
/// errors. A text that outgrows its box or the screen, is broken inside a word or runs into another gets a line in the
/// output, for somebody to look at the picture of that name.
void ReadScreen(const std::string& picture);

}  // namespace Vrumble::Proofreader
