#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "core/storage/SaveLoader.h"

namespace Vrumble {

/// Everything that `SaveLoader` saves while a batch lives reaches the disk together, or not at all, wherever the game
/// is killed. So a price, its goods and the marks in other files never part:
///
///     const SaveBatch batch;
///     price.Pay(...); reward.Gain(); Wealth::SaveTotal(); Profile::OnChanged();
///
/// Batches nest, and the outermost one writes. Loading sees what waits. What the disk refuses goes to the console and
/// is tried again with the next save. A batch must not live across frames.
class SaveBatch {
public:
    /// Holds the files of a batch while they are replaced one by one. The next start finishes what it finds there.
    static constexpr const char* JournalName = "unfinished.saves";

    SaveBatch();
    ~SaveBatch();
    SaveBatch(const SaveBatch&) = delete;
    SaveBatch& operator=(const SaveBatch&) = delete;

private:
    friend class SaveLoader;

    static void Write(const std::filesystem::path& file, const std::string& text);
    static std::optional<std::string> Read(const std::filesystem::path& file);
    /// Drops what waits for that file, in the journal, too. Returns whether anything did.
    static bool Forget(const std::filesystem::path& file);
};

}  // namespace Vrumble
