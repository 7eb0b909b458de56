#include "legacy/world/Generator.h"

#include <algorithm>
#include <cstdlib>

#include "core/collections/RandomItem.h"
#include "engine/base/Format.h"
#include "engine/graphics/Material.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/time/DelayedCalls.h"
#include "legacy/Controller.h"
#include "legacy/cars/Car_old.h"
#include "legacy/save/SaveLoad.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Generator, BASES(Component) FIELDS(sectorSize, startZone, maxZones, tutorialZone, mainZone, desertZone,
                                               graveyardZone, materials, snow, rain, winterTemplates, fallTemplates)
                           CALLS(ChangeZone, CheckPlayerZone))

namespace {

constexpr Cell TwoStepsAway[] = {{0, 2}, {0, -2}, {2, 0},  {-2, 0},  {2, 2}, {-2, 2}, {2, -2}, {-2, -2},
                                 {1, 2}, {-1, 2}, {1, -2}, {-1, -2}, {2, 1}, {-2, 1}, {2, -1}, {-2, -1}};

constinit Handle<Generator> loadedGenerator;
Generator::Seasons currentSeason = Generator::Seasons::Default;
Generator::Seasons previousSeason = Generator::Seasons::None;

}  // namespace

Generator* Generator::Instance() {
    return loadedGenerator;
}

Generator::Seasons Generator::Season() {
    return currentSeason;
}

void Generator::OnCreate() {
    loadedGenerator = this;
}

void Generator::OnStart() {
    const std::size_t start = ChooseZoneAndSeason();
    ApplySeason();

    grid.insert(Cell());
    if (start < startZone.sectors.size()) Build({}, startZone.sectors[start].sectorTemplate, startZone.rotate);
    for (int ring = 1; ring <= maxZones; ++ring) {
        for (int z = ring; z >= -ring; --z) {
            for (int x = ring; x >= -ring; --x) {
                if (!grid.insert({x, z}).second) continue;
                if (SceneObject* sector = Build({x, z})) sector->SetName(Format("{0}-{1}-", x, z) + sector->Name());
            }
        }
    }
    DelayedCalls::Repeat(*this, "CheckPlayerZone", 1, 1);
}

std::size_t Generator::ChooseZoneAndSeason() {
    const bool isTutorial = Controller::IsTutorial();
    const int stored = SaveLoad::GetProfile().selectedZone;
    const int zone = !isTutorial && (stored == 1 || stored == 2) ? stored : 0;
    const Zone* zones[] = {isTutorial ? &tutorialZone : &mainZone, &desertZone, &graveyardZone};
    selectedZone = zones[zone];
    GlobalNumbers::Set("_Dust", zone == 2 ? 1 : 0);

    currentSeason = Seasons::Default;
    if (zone == 0) {
        const bool changes = previousSeason == Seasons::Default;
        previousSeason = !changes ? Seasons::Default : Random::Shared().Below(2) ? Seasons::Fall : Seasons::Winter;
        if (!isTutorial) currentSeason = previousSeason;
    }
    return std::size_t(zone);
}

void Generator::ApplySeason() {
    const bool isWinter = currentSeason == Seasons::Winter, isFall = currentSeason == Seasons::Fall;
    const Color tint = isWinter ? Color(0.95f, 0.95f, 0.95f)
                       : isFall ? Color(0.6f, 0.5f, 0.29f)
                                : Color(0.34f, 0.6f, 0.29f);
    for (Material* material : materials) material->SetColor(tint);
    GlobalNumbers::Set("_Snow", isWinter ? 1 : 0);

    const SceneObject* weather = isWinter ? snow.Get() : isFall ? rain.Get() : nullptr;
    if (CameraScript* camera = CameraScript::Instance(); camera && weather)
        Instantiate(*weather, {Vector3(), Quaternion(), &camera->GetTransform()});
}

void Generator::OnFrame() {
    if (instancingQueue.empty()) return;
    const Cell cell = instancingQueue.front();
    instancingQueue.pop();
    Build(cell);
}

void Generator::CheckPlayerZone() {
    const Car_old* player = Car_old::Player();
    if (!player || player->Speed() <= 1) return;
    const Vector3 position = player->GetTransform().Position();
    const Cell here(RoundToInt(position.x / sectorSize), RoundToInt(position.z / sectorSize));
    for (const Cell step : TwoStepsAway)
        if (grid.insert(here + step).second) instancingQueue.push(here + step);
}

SceneObject* Generator::Build(Cell cell, const SceneObject* source, bool rotate) {
    if (!source) return nullptr;
    const Vector3 position(float(cell.col) * sectorSize, 0, float(cell.row) * sectorSize);
    SceneObject* sector = InstantiateToThis(*source, position, GetRotation(rotate));
    InstantiateProps(position);
    return sector;
}

void Generator::InstantiateProps(Vector3 position) {
    if (currentSeason != Seasons::Winter && currentSeason != Seasons::Fall) return;
    const auto& props = currentSeason == Seasons::Winter ? winterTemplates : fallTemplates;
    if (props.empty()) return;
    Random& random = Random::Shared();
    for (int count = random.Integer(1, 3); count > 0; --count) {
        const float offset = random.Real(-sectorSize / 2, sectorSize);
        const SceneObject& prop = *GetRandomItem(props);
        InstantiateToThis(prop, position + Vector3(offset, 0, offset),
                          Quaternion::Euler(0, float(random.Below(360)), 0));
    }
}

SceneObject* Generator::InstantiateToThis(const SceneObject& source, Vector3 position, Quaternion rotation) {
    return Instantiate(source, {position, rotation, &GetTransform()});
}

const SceneObject* Generator::GetSectorTemplate(const Zone& zone) {
    if (zone.sectors.empty()) return nullptr;
    const float heaviest = std::ranges::max(zone.sectors, {}, &WeightedSector::weight).weight;
    const float least = std::min(heaviest, Random::Shared().Real(0, heaviest));
    while (true)
        if (const WeightedSector& sector = GetRandomItem(zone.sectors); sector.weight >= least)
            return sector.sectorTemplate;
}

Quaternion Generator::GetRotation(bool rotate) {
    return rotate ? Quaternion::Euler(0, 90 * float(Random::Shared().Below(4)), 0) : Quaternion();
}

void Generator::ChangeZone() {
    std::int32_t& zone = SaveLoad::GetProfile().selectedZone;
    zone = zone == 0 || zone == 1 ? zone + 1 : 0;
    SaveLoad::SaveProfile();
    Scenes::Load(GetScene()->Index());
}

}  // namespace Vrumble::Legacy
