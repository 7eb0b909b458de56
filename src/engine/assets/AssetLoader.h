#pragma once

#include <filesystem>
#include <string_view>

#include "engine/types/TypeInfo.h"

namespace Engine {

class Asset;

/// Teaches the store a kind of file. A static object beside the asset class that it makes:
///
///     static const AssetLoader pngLoader(".png", &TypeOf<Texture>, [](const std::filesystem::path& file) {...});
///
/// Several classes may take the same ending: the one that was asked for is made, or the first by name where any would
/// do.
class AssetLoader {
public:
    /// Returns a new asset, which the store names and keeps, or raises DataError for a file that it can't read.
    using Make = Asset* (*)(const std::filesystem::path& file);

    AssetLoader(std::string_view extension, TypeGetter type, Make make);
    AssetLoader(const AssetLoader&) = delete;
    AssetLoader& operator=(const AssetLoader&) = delete;

    const std::string_view extension;  ///< with its dot, in lower case
    const TypeGetter type;
    const Make make;
};

}  // namespace Engine
