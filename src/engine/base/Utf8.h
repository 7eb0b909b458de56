#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// Takes the first character off a text that isn't empty. Bytes that aren't UTF-8 come one by one, as U+FFFD.
char32_t TakeCharacter(std::string_view& text);

void AppendCharacter(std::string& text, char32_t character);

}  // namespace Engine
