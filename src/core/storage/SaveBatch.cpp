/*
 * Gathers texts to save in one shared state and writes them when the outermost batch ends, or at
 * once when none is open. Several files go through a journal: it is written first, then the files,
 * and then it is removed. A game killed in between leaves the journal behind, and the first use of
 * the folder repeats its writes. Reads look at the waiting texts before the disk.
 */
#include "core/storage/SaveBatch.h"

#include <cstdint>
#include <map>
#include <utility>

#include "engine/base/FirstUse.h"
#include "engine/base/NumberText.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"

namespace Vrumble {

namespace {

/// Texts by the names of their files, which count from the data folder.
using UnsavedFiles = std::map<std::string, std::string>;

struct SaveBatches {
    int depth = 0;
    std::filesystem::path folder;
    // Stays filled after a failed commit, so that the next one tries again.
    UnsavedFiles waiting;
    bool hasJournal = false;
    bool hasFailed = false;  ///< the console has heard of it
};

/// "" for a file outside of the folder.
std::string NameInFolder(const std::filesystem::path& file, const std::filesystem::path& folder) {
    // In the folder "/data", "/data/a/../b.json" gives "b.json", while "/other/x" would start with
    // ".." and gives "".
    const std::filesystem::path name = file.lexically_normal().lexically_relative(folder.lexically_normal());
    return name.empty() || *name.begin() == ".." ? "" : name.generic_string();
}

/// For each file a line with its length and name, and then its text.
std::string ToJournal(const UnsavedFiles& files) {
    std::string journal;
    for (const auto& [name, text] : files) journal += std::to_string(text.size()) + " " + name + "\n" + text;
    return journal;
}

/// Nothing for a damaged one.
std::optional<UnsavedFiles> FromJournal(const std::string& journal, const std::filesystem::path& folder) {
    UnsavedFiles files;
    for (std::size_t at = 0; at < journal.size();) {
        // In "2 a.json\n{}" the space is at 1 and the line ends at 8, so the text starts at 9.
        const std::size_t space = journal.find(' ', at), end = journal.find('\n', at);
        if (end == std::string::npos || space > end) return std::nullopt;
        const std::int64_t length = ParseInteger(journal.substr(at, space - at)).value_or(-1);
        const std::string name = NameInFolder(folder / journal.substr(space + 1, end - space - 1), folder);
        // What is left from the line's end includes the line break, so the length must be smaller:
        // 2 against 11 - 8 = 3 passes. With one character cut off it is 2 against 2, and the whole
        // journal is refused.
        if (length < 0 || std::size_t(length) >= journal.size() - end || name.empty()) return std::nullopt;
        files[name] = journal.substr(end + 1, length);
        at = end + 1 + length;
    }
    return files;
}

void CommitBatch(SaveBatches& state) {
    const std::filesystem::path journal = state.folder / SaveBatch::JournalName;
    try {
        // A single file has no others to part from and needs no journal. But one left by a failed
        // commit must be renewed even then, or the next start would put its older texts over newer
        // ones.
        if (state.waiting.size() > 1 || state.hasJournal) {
            Files::Write(journal, ToJournal(state.waiting));
            state.hasJournal = true;
        }
        for (const auto& [name, text] : state.waiting) Files::Write(state.folder / name, text);
        if (state.hasJournal) std::filesystem::remove(journal);
        state.waiting.clear();
        state.hasJournal = state.hasFailed = false;
    } catch (...) {
        // Logs only the first failure until a commit succeeds. Nothing may escape here, since a
        // destructor calls this.
        if (!std::exchange(state.hasFailed, true)) Console::Exception(std::current_exception());
    }
}

/// The first use of a data folder finishes the batch in which the last game was killed.
SaveBatches& CurrentBatches() {
    static FirstUse<SaveBatches> state;
    // For another folder the state starts anew, except for `depth`: the open batches will still
    // count it down.
    if (state->folder == Files::DataFolder()) return state;
    *state = {.depth = state->depth, .folder = Files::DataFolder(), .waiting = {}};
    const std::filesystem::path journal = state->folder / SaveBatch::JournalName;
    const std::optional<std::string> text = Files::Read(journal);
    if (!text) return state;
    if (auto files = FromJournal(*text, state->folder)) {
        state->waiting = std::move(*files);
        // Makes the commit remove the journal, even if it held just one file.
        state->hasJournal = true;
        CommitBatch(state);
    } else {
        Console::Warning(std::string(SaveBatch::JournalName) + " is damaged and kept as " +
                         Files::SetAside(journal).filename().string());
    }
    return state;
}

}  // namespace

SaveBatch::SaveBatch() {
    ++CurrentBatches().depth;
}

SaveBatch::~SaveBatch() {
    SaveBatches& state = CurrentBatches();
    // With two batches open, the inner one's end brings the depth to 1 and writes nothing.
    if (--state.depth == 0 && !state.waiting.empty()) CommitBatch(state);
}

void SaveBatch::Write(const std::filesystem::path& file, const std::string& text) {
    SaveBatches& state = CurrentBatches();
    const std::string name = NameInFolder(file, state.folder);
    if (name.empty()) return Files::Write(file, text);
    // A later save of the same file replaces the earlier one, so just the last text is written.
    state.waiting[name] = text;
    if (state.depth == 0) CommitBatch(state);
}

std::optional<std::string> SaveBatch::Read(const std::filesystem::path& file) {
    const SaveBatches& state = CurrentBatches();
    const auto waiting = state.waiting.find(NameInFolder(file, state.folder));
    return waiting == state.waiting.end() ? Files::Read(file) : waiting->second;
}

bool SaveBatch::Forget(const std::filesystem::path& file) {
    SaveBatches& state = CurrentBatches();
    const std::string name = NameInFolder(file, state.folder);
    if (state.hasJournal) {  // of a write that failed: the next start would bring the file back
        const std::filesystem::path journal = state.folder / JournalName;
        auto files = FromJournal(Files::Read(journal).value_or(""), state.folder);
        if (files && files->erase(name) > 0) Files::Write(journal, ToJournal(*files));
    }
    return state.waiting.erase(name) > 0;
}

}  // namespace Vrumble
