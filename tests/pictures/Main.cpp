#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "Samples.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Shape.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/platform/Heap.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteImage.h"
#include "ride/police/ArcadeCopAsset.h"
#include "vehicles/VehicleRepresentation.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"

using namespace Engine;

namespace {

constexpr const char* Help =
    "Draws pictures without a display.\n"
    "  list                     every shape with its triangles: whole, plain, as a shadow\n"
    "  shapes FOLDER            a picture of each shape\n"
    "  cars PNG                 each car, its other skin, its wreck, and its icons; the police and their wrecks\n"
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

/// A sheet with a field for each car. The world and the UI share its measure: pixels.
class CarSheet {
public:
    static constexpr int Columns = 4, Width = 400, Height = 330;  ///< of a field

    CarSheet(int fields)
        : window("Cars", Columns * Width, (fields + Columns - 1) / Columns * Height),
          canvas(RectTransform::Create("Icons")->Owner().Add<Canvas>()) {
        Painter::Quality().samples = 4;
        Painter::Quality().triangleBudget = 1'000'000;
        Instantiate(*Assets::Load<SceneObject>("Light/Day"));
        camera = SceneObject::Create("Camera")->Add<Camera>();
        camera->SetOrthographic(true);
        camera->SetOrthographicSize(float(Display::Height()) / PixelsPerMetre / 2);
        camera->SetBackground({1, 0.88f, 0.74f});
        camera->SetReach(1, 400);
        camera->SetFocus(200);
        camera->GetTransform().SetRotation(Quaternion::Euler(35, 322, 0));
        camera->GetTransform().SetPosition(camera->GetTransform().Forward() * -200);
    }

    /// Into the next field.
    void Add(const Vrumble::PlayableArcadeCarAsset& car) {
        const std::string other = car.Skins()[1].Name();
        Place(car, "", {75, 150});
        Place(car, other, {190, 215});
        Place(car, "", {315, 140}).view->OnCrash({});
        MakeRect("Strip", {Width / 2, 50}, {Width - 8, 94}).Owner().Add<SpriteImage>()->SetColor({0.4f, 0.42f, 0.6f});
        int at = 0;
        for (Sprite* icon :
             {Vrumble::VehicleDataExtensions::GetIcon(car, false), Vrumble::VehicleDataExtensions::GetIcon(car, true),
              Vrumble::VehicleDataExtensions::GetSkinIcon(car, other),
              Vrumble::VehicleDataExtensions::GetBlueprintsIcon(car)})
            Place(icon, {float(50 + 100 * at++), 50});
        ++field;
    }

    void Add(const Vrumble::ArcadeCopAsset& car) {
        Place(car, "", {110, 190});
        Place(car, "", {290, 130}).view->OnCrash({});
        ++field;
    }

    void Save(const std::filesystem::path& file) {
        // The blast passes.
        for (int frame = 0; frame < 270; ++frame) Frame::Run(1.0 / 60);
        for (const Body* body : Scenes::FindAll<Body>())
            if (!body->IsKinematic()) DestroyNow(&body->Owner());  // what flew off
        Frame::Run(0);
        Painter::Capture().WritePng(file);
    }

private:
    static constexpr float PixelsPerMetre = 34;

    /// From the lower left corner of the sheet to that of the picture's middle.
    Vector2 OnSheet(Vector2 inField) const {
        const int rows = Display::Height() / Height;
        return inField + Vector2(float(field % Columns * Width), float((rows - 1 - field / Columns) * Height));
    }

    Vrumble::VehicleRepresentation Place(const Vrumble::ArcadeCarAsset& car, const std::string& skin, Vector2 inField) {
        const Vector2 way =
            (OnSheet(inField) - Vector2(float(Display::Width()), float(Display::Height())) / 2) / PixelsPerMetre;
        const Transform& eye = camera->GetTransform();
        const Placement place(eye.Right() * way.x + eye.Up() * way.y, Quaternion::Euler(0, 180, 0));
        Vrumble::VehicleRepresentation result = car.CreateRepresentation({.place = place, .skinName = skin});
        result.physicalModel->SetPhysics(false);
        return result;
    }

    void Place(Sprite* icon, Vector2 inField) const {
        MakeRect("Icon", inField, {90, 90}).Owner().Add<SpriteImage>()->SetSprite(icon);
    }

    RectTransform& MakeRect(const char* name, Vector2 inField, Vector2 size) const {
        RectTransform* rect = RectTransform::Create(name, &canvas->GetTransform());
        rect->SetAnchors({}, {});
        rect->SetAnchoredPosition(OnSheet(inField) / canvas->PixelsPerUnit());
        rect->SetSizeDelta(size / canvas->PixelsPerUnit());
        return *rect;
    }

    Window window;
    Canvas* canvas;
    Camera* camera = nullptr;
    int field = 0;
};

void DrawCars(const std::filesystem::path& file) {
    Scenes::Create("Cars");
    const auto& cars = Vrumble::CarStore::Current().GetAssets();
    const auto police = Assets::LoadAll<Vrumble::ArcadeCopAsset>("Cars/Police");
    CarSheet sheet(int(cars.size() + police.size()));
    for (const Vrumble::PlayableArcadeCarAsset* car : cars) sheet.Add(*car);
    for (const Vrumble::ArcadeCopAsset* car : police) sheet.Add(*car);
    sheet.Save(file);
}

}  // namespace

int main(int count, char** arguments) {
    PrepareHeapForDrawing();
    AddSamples();
    const std::vector<std::string_view> words(arguments + 1, arguments + count);
    try {
        if (words.size() == 1 && words[0] == "list") {
            List();
        } else if (words.size() == 2 && words[0] == "shapes") {
            DrawShapes(words[1]);
        } else if (words.size() == 2 && words[0] == "cars") {
            DrawCars(words[1]);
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
