#pragma once

#include <string>

#include "engine/platform/SystemLanguage.h"

namespace Engine {

enum class DeviceType { Unknown, Handheld, Console, Desktop };
ENUM_NAMES(DeviceType, Unknown, Handheld, Console, Desktop)

/// What the machine says of itself. Tests put their own in its place.
struct Device {
    /// Tells this device from all others. Made by chance at the first start and kept from then on.
    std::string id;
    std::string platform;  ///< the operating system, such as "Linux"
    std::string model;     ///< "unknown" when the machine doesn't tell
    std::string name;      ///< the one its owner gave it
    DeviceType type = DeviceType::Unknown;
    SystemLanguage language = SystemLanguage::Unknown;  ///< the first of the player's languages that we know
    int memory = 0;                                     ///< megabytes
    int graphicsMemory = 0;                             ///< megabytes of the graphics card's own; 0 when there are none
    std::string processor;                              ///< "unknown" when the machine doesn't tell
    int processorFrequency = 0;                         ///< megahertz; 0 when the machine doesn't tell
    int processorCount = 1;
    bool hasTouchScreen = false;

    static const Device& Current();
    static void SetCurrent(Device device);
};

}  // namespace Engine
