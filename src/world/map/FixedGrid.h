#pragma once

#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// A table that keeps its size.
template <class T>
struct FixedGrid {
    std::vector<std::vector<T>> matrix;  ///< all inner lists have the same length
    int width = 0;
    int length = 0;

    explicit FixedGrid(std::vector<std::vector<T>> values)
        : matrix(std::move(values)), width(int(matrix.size())), length(matrix.empty() ? 0 : int(matrix[0].size())) {}
};

}  // namespace Vrumble
