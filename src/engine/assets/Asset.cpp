#include "engine/assets/Asset.h"

#include "engine/assets/AssetLoader.h"
#include "engine/platform/Files.h"

namespace Engine {

DEFINE_TYPE(Asset, BASES(Object))
DEFINE_TYPE(TextAsset, BASES(Asset) FIELDS(text))

namespace {

Asset* ReadText(const std::filesystem::path& file) {
    auto* asset = new TextAsset();
    asset->text = Files::Read(file).value_or("");
    return asset;
}

const AssetLoader csvLoader(".csv", &TypeOf<TextAsset>, ReadText);
const AssetLoader txtLoader(".txt", &TypeOf<TextAsset>, ReadText);

}  // namespace
}  // namespace Engine
