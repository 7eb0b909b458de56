#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "world/map/Cell.h"

namespace Vrumble {

class EmptyCell;
class TemplatesSelectMenu;

/// The beginning of a tool that lays a district out by hand: one empty cell, and the sectors to choose from.
class MapBuilder final : public Component {
    DECLARE_TYPE(MapBuilder)
public:
    void CreateEmptyCell(Cell cell);
    /// Only writes to the console yet.
    static void OpenSectorsCatalogue(EmptyCell& cell);

protected:
    void OnStart() override;

private:
    Handle<EmptyCell> emptyCellTemplate;
    Handle<TemplatesSelectMenu> menu;  ///< may be missing
    std::string sectorsFolder;         ///< below "Prefabs/"; what the menu shows
};

}  // namespace Vrumble
