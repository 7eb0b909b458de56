#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

/// Zip archives, whole and in memory.
namespace Vrumble::Zip {

struct Entry {
    std::string name;  ///< with "/" between folders
    std::string content;
};

enum class Method { Store, Deflate };
ENUM_NAMES(Method, Store, Deflate)

enum class Level { Fast = 1, Standard = 6 };
ENUM_NAMES(Level, Fast, Standard)

/// No entries give no bytes, and the other way round.
std::string Pack(const std::vector<Entry>& entries, Level level = Level::Standard, Method method = Method::Deflate);
/// The files in it, in its own order. Raises DataError for what isn't an archive, and for one that unpacks to more than
/// `mostBytes`, names included.
std::vector<Entry> Unpack(std::string_view archive, std::size_t mostBytes = 64 << 20);

}  // namespace Vrumble::Zip
