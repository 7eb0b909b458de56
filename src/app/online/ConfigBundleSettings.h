/*
 * Holds the zip method and level for packing bundles, Deflate at the Fast level unless the asset
 * says otherwise.
 */
#pragma once

#include "core/settings/ScriptableSettings.h"
#include "core/storage/Zip.h"

namespace Vrumble {

/// How exported bundles of remote settings are packed.
class ConfigBundleSettings final : public ScriptableSettings<ConfigBundleSettings> {
    DECLARE_TYPE(ConfigBundleSettings)
public:
    struct Data {
        REFLECT_RECORD(Data, FIELDS(CompressionMethod, CompressionLevel))

        Zip::Method CompressionMethod = Zip::Method::Deflate;
        Zip::Level CompressionLevel = Zip::Level::Fast;
    };

    // Refers to the settings object's own data, so it mustn't outlive that object.
    const Data& GetData() const { return _data; }

private:
    Data _data;
};

}  // namespace Vrumble
