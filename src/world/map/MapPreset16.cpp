/*
 * Converts the 16 by 16 road matrix to and from lines of text, the form in which the roads
 * property is exchanged, and lists the shape each cell needs. Draw and Read flip the rows alike,
 * so a drawing that is read back gives the same matrix.
 */
#include "world/map/MapPreset16.h"

#include "engine/base/Error.h"

namespace Vrumble {

DEFINE_TYPE(MapPreset16, BASES(MapPreset) PROPERTY("roads", Draw, Read))

std::string MapPreset16::ToString() const {
    std::string text;
    for (int col = 0; col < BitMatrix16::SIZE; ++col) {
        for (int row = 0; row < BitMatrix16::SIZE; ++row) text += GetCellInfo({col, row}).ToString() + ", ";
        text += '\n';
    }
    return text;
}

MapPreset16::Drawing MapPreset16::Draw() const {
    Drawing drawing;
    for (int row = 0; row < BitMatrix16::SIZE; ++row)
        for (int col = 0; col < BitMatrix16::SIZE; ++col)
            drawing[std::size_t(BitMatrix16::SIZE - 1 - row)] += matrix[{col, row}] ? '#' : '.';
    return drawing;
}

void MapPreset16::Read(const Drawing& drawing) {
    for (int row = 0; row < BitMatrix16::SIZE; ++row) {
        // Row 0 comes from the last line and row 15 from the first. When a line is refused, the
        // rows below it have already been overwritten.
        const std::string& line = drawing[std::size_t(BitMatrix16::SIZE - 1 - row)];
        if (line.size() != BitMatrix16::SIZE || line.find_first_not_of("#.") != std::string::npos)
            throw DataError("each line needs 16 characters, # for road and . for anything else, unlike \"" + line +
                            '"');
        for (int col = 0; col < BitMatrix16::SIZE; ++col) matrix.Set({col, row}, line[std::size_t(col)] == '#');
    }
}

}  // namespace Vrumble
