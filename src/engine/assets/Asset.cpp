#include "engine/assets/Asset.h"

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

#include "engine/assets/AssetLoader.h"
#include "engine/platform/Files.h"

namespace Engine {

DEFINE_TYPE(Asset, BASES(Object))
DEFINE_TYPE(TextAsset, BASES(Asset) FIELDS(text))

Asset::Asset() {
#ifdef __SANITIZE_ADDRESS__
    // An asset made in code stays until the program ends, and the handles to it are nothing that a leak finder can
    // follow.
    __lsan_ignore_object(this);
#endif
}

namespace {

Asset* ReadText(const std::filesystem::path& file) {
    auto* asset = new TextAsset();
    asset->text = Files::Read(file).value_or("");
    return asset;
}

const AssetLoader csvLoader(".csv", &TypeOf<TextAsset>, ReadText);
const AssetLoader txtLoader(".txt", &TypeOf<TextAsset>, ReadText);
const AssetLoader xmlLoader(".xml", &TypeOf<TextAsset>, ReadText);
const AssetLoader confLoader(".conf", &TypeOf<TextAsset>, ReadText);  // read by libraries themselves

}  // namespace
}  // namespace Engine
