#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble::Legacy {

/// The form of the first game's save files: one object with named members in a stream of little-endian records. A
/// header and the name of the writing library come first, then the class with its members' names, types and values,
/// then the arrays that these refer to.
struct BinaryRecord {
    struct Member {
        std::string_view name;
        std::variant<bool*, std::int32_t*, std::vector<bool>*, std::vector<std::int32_t>*> value;
    };

    std::string Write(std::string_view libraryName) const;
    /// Fills the members, from a stream of any library. Raises DataError for anything but exactly this class with
    /// these members; some may be filled by then.
    void Read(std::string_view bytes) const;

    std::string_view className;
    std::vector<Member> members;
};

}  // namespace Vrumble::Legacy
