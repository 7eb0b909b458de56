/*
 * Places one empty cell at the origin of the map's grid and fills the menu with the sector
 * templates of a folder. Pressing the cell leads to OpenSectorsCatalogue.
 */
#include "devtools/mapbuilder/MapBuilder.h"

#include <vector>

#include "core/settings/ResourceLoader.h"
#include "devtools/mapbuilder/EmptyCell.h"
#include "devtools/mapbuilder/TemplatesSelectMenu.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "world/map/Map.h"

namespace Vrumble {

DEFINE_TYPE(MapBuilder, BASES(Component) FIELDS(emptyCellTemplate, menu, sectorsFolder))

void MapBuilder::OnStart() {
    CreateEmptyCell({0, 0});
    // The cell is made in any case; without a menu the templates aren't even loaded.
    if (!menu) return;
    const std::vector<SceneObject*> sectors = ResourceLoader::LoadAllTemplates(sectorsFolder);
    menu->CreatePreviews({sectors.begin(), sectors.end()});
}

void MapBuilder::CreateEmptyCell(Cell cell) {
    // The action is a static method, so the cell holds no pointer to this builder.
    Instantiate(*emptyCellTemplate, Map::Cell2Position(cell))->Init(&OpenSectorsCatalogue);
}

void MapBuilder::OpenSectorsCatalogue(EmptyCell&) {
    Console::Log("Open catalogue!");
}

}  // namespace Vrumble
