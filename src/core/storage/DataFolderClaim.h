#pragma once

namespace Vrumble {

/// Makes this process the only game on the data folder, for as long as it lives. The system lets go for a game that is
/// killed. Nothing is written.
class DataFolderClaim {
public:
    /// Raises IoError, whose text names the path and the reason, when the folder can't be made, when another game
    /// holds it, or when a state file in it can't be read. A folder that can't be written is no obstacle.
    DataFolderClaim();
    ~DataFolderClaim();
    DataFolderClaim(const DataFolderClaim&) = delete;
    DataFolderClaim& operator=(const DataFolderClaim&) = delete;

private:
    int descriptor = -1;  ///< of the folder; it carries the lock
};

}  // namespace Vrumble
