#include "core/storage/LegacySupport.h"

namespace Vrumble {

Event<const std::string&>& LegacySupport::PropertyRetired() {
    static auto& retired = *new Event<const std::string&>();
    return retired;
}

}  // namespace Vrumble
