#include "Checklist.h"

#include <algorithm>
#include <cstdio>
#include <utility>

#include "Sight.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneFiles.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scenes.h"
#include "engine/types/TypeInfo.h"
#include "engine/ui/Graphic.h"
#include "ride/GameMode.h"
#include "ui/framework/windows/BaseWindow.h"

namespace Vrumble {

namespace {

bool IsWindowClass(const TypeInfo& type) {
    return type.Is(TypeOf<BaseWindow>()) || type.name.ends_with("Window") || type.name.ends_with("Popup") ||
           type.name.ends_with("Screen");
}

std::set<std::string> WindowClassesInData() {
    std::string data;
    for (const std::string& file : Assets::Files())
        if (file.starts_with("Prefabs/") || file.starts_with("Scenes/"))
            data += Files::Read(Assets::Root() / file).value_or("");  // the tests' samples lie elsewhere
    std::erase(data, ' ');
    std::set<std::string> names;
    for (const TypeInfo* type : AllTypes())
        if (IsWindowClass(*type) && data.find("\"type\":\"" + std::string(type->name) + '"') != std::string::npos)
            names.emplace(type->name);
    return names;
}

bool IsOnScreen(const Component& window) {
    return std::ranges::any_of(window.Owner().GetAllInChildren<Graphic>(),
                               [](const Graphic* graphic) { return Sight::IsDrawn(*graphic); });
}

}  // namespace

Checklist::Checklist() : windows(WindowClassesInData()) {
    for (const SceneFile& scene : ListSceneFiles()) scenes.insert(scene.name);
    for (const GameMode* mode : Assets::LoadAll<GameMode>("Game Modes")) modes.insert(mode->Name());
    std::printf("to be seen: %zu scenes, %zu modes, %zu windows\n", scenes.size(), modes.size(), windows.size());
    if (scenes.empty() || modes.empty() || windows.empty()) Console::Error("the data wasn't found");
}

void Checklist::Tick() {
    for (const Scene* scene : Scenes::Open()) scenes.erase(scene->Name());
    if (GameMode::IsPlaying()) modes.erase(GameMode::CurrentName());
    while (windows.erase(NewWindow()) > 0) {
    }
}

std::string Checklist::NewWindow() const {
    for (const Component* component : Scenes::FindAll<Component>())
        if (std::string name(component->GetType().name); windows.contains(name) && IsOnScreen(*component)) return name;
    return "";
}

void Checklist::Close() const {
    for (const auto& [kind, names] : {std::pair("scene ", &scenes), {"mode ", &modes}, {"window ", &windows}})
        for (const std::string& name : *names)
            Console::Error("no picture shows the " + (kind + name) + ": add it to tests/playthrough/Everything.cpp");
}

}  // namespace Vrumble
