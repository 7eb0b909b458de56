#pragma once

namespace Vrumble {

/// Comparers that all parts share. There are none so far.
struct GlobalComparers {};

}  // namespace Vrumble
