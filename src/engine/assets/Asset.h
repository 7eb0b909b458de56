#pragma once

#include <string>

#include "engine/scene/Object.h"

namespace Engine {

/// Something made by a designer and shared by everyone who loads it. Settings derive from it and list their
/// fields; other classes hold a file's content.
class Asset : public Object {
public:
    DECLARE_TYPE(Asset)

    const std::string& Name() const override { return name; }
    void SetName(std::string value) override { name = std::move(value); }
    /// The asset's path from the resource root, without extension; "" for one made in code.
    const std::string& Path() const { return path; }

    /// Whether the engine works with it right now, as a source does that plays a clip. Then it isn't unloaded.
    virtual bool IsInUse() const { return false; }

protected:
    Asset();

private:
    friend class AssetStore;
    std::string name;
    std::string path;
};

/// A file's text as it stands.
class TextAsset final : public Asset {
public:
    DECLARE_TYPE(TextAsset)
    std::string text;
};

}  // namespace Engine
