/*
 * Gathers what the machine tells about itself through SDL and the files of the Linux system, and
 * keeps it for the run. `Device::Current` has `ReadDevice` collect it on the first call and
 * answers from the kept copy afterwards. Sources that are missing leave an empty text or a zero,
 * which `ReadDevice` passes on or replaces with "unknown".
 */
#include "engine/platform/Device.h"

#include <SDL_cpuinfo.h>
#include <SDL_locale.h>
#include <SDL_platform.h>
#include <SDL_stdinc.h>
#include <SDL_touch.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <memory>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Files.h"
#include "engine/platform/SpareFiles.h"

namespace Engine {
namespace {

/// The first line of a file that the system offers about itself; "" when it doesn't.
std::string SystemText(const std::filesystem::path& file) {
    std::string text;
    try {
        text = Files::Read(file).value_or("");
    } catch (const IoError&) {
        // Some are for the administrator only.
    }
    // Without a line break `find` gives `npos`, and the whole text is returned.
    return text.substr(0, text.find('\n'));
}

// Reads the digits at the start of the line. Where there are none, or the number is too large,
// `from_chars` leaves the 0.
std::int64_t SystemNumber(const std::filesystem::path& file) {
    const std::string text = SystemText(file);
    std::int64_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

// Makes an id only when the file yields none: 16 random bytes become 32 hexadecimal digits. The
// line break written after them is cut off again by `SystemText`.
std::string KeptId() {
    const std::filesystem::path file = Files::SettingsFolder() / "DeviceId";
    std::string id = SystemText(file);
    if (!id.empty()) return id;
    unsigned char bytes[16];
    if (::getentropy(bytes, sizeof bytes) != 0) throw IoError("the system gives no random numbers");
    for (const unsigned char byte : bytes) {
        constexpr char Digits[] = "0123456789abcdef";
        // The upper half of the byte comes first: 0xA7 gives "a", then "7".
        id += Digits[byte >> 4];
        id += Digits[byte & 15];
    }
    SpareFiles::Write(file, id + "\n");  // without a disk it serves this run
    return id;
}

SystemLanguage PreferredLanguage() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
    // SDL ends the list with an entry that has no language; the list itself may be null, and a
    // country may be missing.
    for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale) {
        const auto language = LanguageFromCode(locale->language, locale->country ? locale->country : "");
        if (language != SystemLanguage::Unknown) return language;
    }
    return SystemLanguage::Unknown;
}

// Needs more than the first line, so it doesn't go through `SystemText`. The first "model name"
// counts, and the value runs from behind ": " to the end of that line.
std::string ProcessorName() {
    const std::string text = Files::Read("/proc/cpuinfo").value_or("");
    const std::size_t key = text.find("model name");
    const std::size_t start = text.find(": ", key);
    return key == std::string::npos || start == std::string::npos
               ? "unknown"
               : text.substr(start + 2, text.find('\n', start) - start - 2);
}

// Takes the largest of cards 0 to 7, not their sum; a card that isn't there counts as 0.
// 8589934592 bytes come out as 8192.
int LargestGraphicsMemory() {
    constexpr std::int64_t Megabyte = 1 << 20;
    std::int64_t bytes = 0;
    for (int card = 0; card < 8; ++card)
        bytes =
            std::max(bytes, SystemNumber("/sys/class/drm/card" + std::to_string(card) + "/device/mem_info_vram_total"));
    return int(bytes / Megabyte);
}

Device ReadDevice() {
    Device device;
    device.id = KeptId();
    device.platform = SDL_GetPlatform();
    device.model = SystemText("/sys/class/dmi/id/product_name");
    if (device.model.empty()) device.model = "unknown";
    device.name = SystemText("/proc/sys/kernel/hostname");
    device.type = DeviceType::Desktop;
    device.language = PreferredLanguage();
    device.memory = SDL_GetSystemRAM();
    device.graphicsMemory = LargestGraphicsMemory();
    device.processor = ProcessorName();
    // The system gives kilohertz: 3600000 becomes 3600.
    device.processorFrequency = int(SystemNumber("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq") / 1000);
    device.processorCount = SDL_GetCPUCount();
    // Only devices that are touched on the picture itself count, so a touchpad doesn't.
    for (int i = 0; i < SDL_GetNumTouchDevices(); ++i)
        device.hasTouchScreen |= SDL_GetTouchDeviceType(SDL_GetTouchDevice(i)) == SDL_TOUCH_DEVICE_DIRECT;
    return device;
}

std::optional<Device>& Known() {
    static FirstUse<std::optional<Device>> device;
    return device;
}

}  // namespace

// A device set before the first call keeps the machine from being read at all, so no id is made
// either. If reading throws, nothing is kept and the next call tries again.
const Device& Device::Current() {
    if (!Known()) SetCurrent(ReadDevice());
    return *Known();
}

void Device::SetCurrent(Device device) {
    Known() = std::move(device);
}

}  // namespace Engine
