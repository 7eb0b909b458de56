#include <malloc.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Shape.h"
#include "engine/platform/Console.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

using namespace Engine;

namespace {

constexpr const char* Help =
    "Draws pictures without a display.\n"
    "  list                     every shape with its triangles: whole, plain, as a shadow\n"
    "  shapes FOLDER            a picture of each shape\n"
    "  scene TEMPLATE PNG...    what the templates show together, such as Look/Crossing Light/Day crossing.png\n";

std::vector<std::string> ShapePaths() {
    std::vector<std::string> result;
    const std::filesystem::path root = Assets::Root();
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root / "Shapes"))
        if (entry.path().extension() == ".shape")
            result.push_back(entry.path().lexically_relative(root).replace_extension().generic_string());
    std::ranges::sort(result);
    return result;
}

void List() {
    for (const std::string& path : ShapePaths()) {
        const Mesh& mesh = *Assets::Load<Mesh>(path);
        const Vector3 size = mesh.GetBounds().size;
        std::printf("%-28s %4d %4d %4d   %.1f x %.1f x %.1f m\n", path.c_str() + 7, mesh.TriangleCount(),
                    mesh.TriangleCount(MeshDetail::Plain), mesh.TriangleCount(MeshDetail::Shadow), size.x, size.y,
                    size.z);
    }
}

void DrawShapes(const std::filesystem::path& folder) {
    Window window("Shapes", 240, 180);
    Scenes::Create("Shapes");
    Painter::Quality().samples = 4;
    Instantiate(*Assets::Load<SceneObject>("Light/Day"));
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->SetOrthographic(true);
    camera->SetBackground({1, 0.88f, 0.74f});
    camera->GetTransform().SetRotation(Quaternion::Euler(35, 322, 0));
    camera->SetFocus(50);
    auto* shape = SceneObject::Create("Shape")->Add<Shape>();
    shape->GetTransform().SetRotation(Quaternion::Euler(0, 180, 0));
    for (const std::string& path : ShapePaths()) {
        auto* mesh = Assets::Load<Mesh>(path);
        shape->SetMesh(mesh);
        const Bounds& bounds = mesh->GetBounds();
        camera->SetOrthographicSize(bounds.size.Length() * 0.5f);
        camera->GetTransform().SetPosition(Quaternion::Euler(0, 180, 0) * bounds.center -
                                           camera->GetTransform().Forward() * 50);
        Frame::Run(0);
        Painter::Capture().WritePng(folder / (path.substr(7) + ".png"));
    }
}

void DrawScene(const std::vector<std::string_view>& templates, const std::filesystem::path& file) {
    Scenes::Create("Scene");
    for (const std::string_view path : templates) {
        const SceneObject* source = Assets::Load<SceneObject>(path);
        if (!source) throw ArgumentError("there is no template " + std::string(path));
        Instantiate(*source);
    }
    // Effects need a while to unfold. Nothing is drawn before there is a window.
    constexpr double Seconds = 3.2, Step = 1.0 / 60;
    for (double time = 0; time < Seconds; time += Step) Frame::Run(Step);
    const Window window("Scene", 1280, 720);
    Painter::Quality().samples = 4;
    Frame::Run(Step);
    Painter::Capture().WritePng(file);
    const Painter::Statistics& frame = Painter::LastFrame();
    std::printf("%s: %d triangles, %d of them for shadows, %d draw calls, lists %.2f ms\n", file.c_str(),
                frame.triangles, frame.shadowTriangles, frame.drawCalls, frame.listMilliseconds);
}

}  // namespace

int main(int count, char** arguments) {
    ::mallopt(M_TRIM_THRESHOLD, 1 << 30);
    ::mallopt(M_MMAP_THRESHOLD, 32 << 20);
    ::mallopt(M_TOP_PAD, 64 << 20);
    const std::vector<std::string_view> words(arguments + 1, arguments + count);
    try {
        if (words.size() == 1 && words[0] == "list") {
            List();
        } else if (words.size() == 2 && words[0] == "shapes") {
            DrawShapes(words[1]);
        } else if (words.size() > 2 && words[0] == "scene") {
            DrawScene({words.begin() + 1, words.end() - 1}, words.back());
        } else {
            std::fputs(Help, stderr);
            return 2;
        }
    } catch (...) {
        Console::Exception(std::current_exception());
        return 1;
    }
    return 0;
}
