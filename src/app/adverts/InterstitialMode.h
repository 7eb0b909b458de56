#pragma once

namespace Vrumble {

/// How often adverts may come between rides. The numbers are those of the A/B groups.
enum class InterstitialMode { None = 0, Hard = 1, Usual = 2 };

}  // namespace Vrumble
