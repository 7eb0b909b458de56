#include "app/profile/Profile.h"

#include "engine/platform/services/Analytics.h"

namespace Vrumble {
namespace {

std::string& CurrentName() {
    static auto& name = *new std::string("Driver");
    return name;
}

}  // namespace

std::string Profile::DeviceId() {
    return Services::Analytics::Current().DeviceId();
}

const std::string& Profile::Name() {
    return CurrentName();
}

void Profile::SetName(std::string name) {
    CurrentName() = std::move(name);
}

}  // namespace Vrumble
