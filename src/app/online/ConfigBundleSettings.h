#pragma once

#include "core/settings/ScriptableSettings.h"
#include "core/storage/Zip.h"

namespace Vrumble {

/// How exported bundles of remote settings are packed.
class ConfigBundleSettings final : public ScriptableSettings<ConfigBundleSettings> {
    DECLARE_TYPE(ConfigBundleSettings)
public:
    Zip::Level CompressionLevel() const { return compressionLevel; }

private:
    Zip::Level compressionLevel = Zip::Level::Fast;
};

}  // namespace Vrumble
