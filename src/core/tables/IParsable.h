#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// The row type of a table.
template <class T>
class IParsable {
public:
    virtual ~IParsable() = default;
    /// Rows with fewer cells are passed over.
    virtual int RequiredLenght() const = 0;
    virtual T Parse(const std::vector<std::string>& row) const = 0;
};

}  // namespace Vrumble
