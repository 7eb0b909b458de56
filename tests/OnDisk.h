#pragma once

#include <cstdint>
#include <string>

#include "economy/kinds/WealthType.h"
#include "economy/wallet/Wealth.h"
#include "engine/platform/Files.h"

namespace Vrumble {

/// How much of a currency, or how many unopened boxes of a kind, a game that is killed now finds at its next start.
inline std::int64_t OnDisk(const WealthType& type) {
    const std::string text = Files::Read(Files::DataFolder() / Wealth::kFileName).value_or("");
    const std::size_t at = text.find('"' + type.FullName() + '"');
    return at == std::string::npos ? 0 : std::stoll(text.substr(text.find(':', at) + 1));
}

}  // namespace Vrumble
