#pragma once

#include "core/Vrumble.h"
#include "engine/graphics/TextureFormat.h"

/// Texture formats that a developer tries out for the icons of cars. This device remembers them.
namespace Vrumble::IconFormats {

/// False at every start: icons have their own format then.
bool UseOverrideSettings();
void SetUseOverrideSettings(bool value);

/// Texture format of the photograph that is taken of a car.
TextureFormat TextureFormatFor3DRender();
void SetTextureFormatFor3DRender(TextureFormat value);
/// Texture format of the finished icon.
TextureFormat TextureFormatFor2DRender();
void SetTextureFormatFor2DRender(TextureFormat value);

}  // namespace Vrumble::IconFormats
