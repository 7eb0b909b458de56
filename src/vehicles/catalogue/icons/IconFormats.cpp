/*
 * Keeps two texture formats in the device's preferences and a switch in memory. The getters return
 * the stored formats whatever the switch says, so callers ask UseOverrideSettings first.
 */
#include "vehicles/catalogue/icons/IconFormats.h"

#include "engine/platform/Preferences.h"

namespace Vrumble::IconFormats {
namespace {

// Saved values are found by these names; a renamed key would leave them unread.
constexpr const char* Key3D = "TextureFormatFor3DRender";
constexpr const char* Key2D = "TextureFormatFor2DRender";
bool useOverrideSettings = false;

}  // namespace

bool UseOverrideSettings() {
    return useOverrideSettings;
}

void SetUseOverrideSettings(bool value) {
    useOverrideSettings = value;
}

TextureFormat TextureFormatFor3DRender() {
    // Formats are stored as numbers, so renumbering the enum would change what a saved one means.
    return TextureFormat(Preferences::Get(Key3D));
}

void SetTextureFormatFor3DRender(TextureFormat value) {
    Preferences::Set(Key3D, int(value));
}

TextureFormat TextureFormatFor2DRender() {
    return TextureFormat(Preferences::Get(Key2D));
}

void SetTextureFormatFor2DRender(TextureFormat value) {
    Preferences::Set(Key2D, int(value));
}

}  // namespace Vrumble::IconFormats
