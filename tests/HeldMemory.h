#pragma once

#include <malloc.h>

#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"

/// Bytes that the process has taken from the heap and not given back.
inline double HeldMemory() {
    const auto memory = ::mallinfo2();
    return double(memory.uordblks + memory.hblkhd);
}

/// Templates, shapes and pictures stay once they are loaded, so one that a run meets late would look like a leak. So
/// would the table of living objects, which doubles when it is full: a crowd makes room for all that a run needs.
inline void LoadAllResources() {
    using namespace Engine;
    for (const std::filesystem::path file : Assets::Files()) {
        if (file.extension() == ".md" || file.parent_path() == "Scenes") continue;
        Assets::LoadFile(file.generic_string());
        // A shape makes an icon, too.
        if (file.extension() == ".shape") Assets::Load<Sprite>((file.parent_path() / file.stem()).generic_string());
    }
    SceneObject& crowd = *SceneObject::Create("Crowd");
    for (int i = 0; i < 10'000; ++i) SceneObject::Create("One of it", &crowd.GetTransform());
    DestroyNow(&crowd);
}
