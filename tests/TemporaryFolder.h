#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/platform/Files.h"

/// The game's own resources; each test case begins with them as the asset root.
std::filesystem::path GameResources();

/// An empty folder that is gone at the end of the test.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "vrumble-test-XXXXXX").string();
        if (!::mkdtemp(name.data())) std::abort();
        path = name;
    }
    ~TemporaryFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    std::filesystem::path operator/(const std::filesystem::path& name) const { return path / name; }

    std::filesystem::path path;
};

/// Where the game keeps its files during the test. Each case has such a folder anyway; this one also tells the path.
class TemporaryDataFolder : public TemporaryFolder {
public:
    TemporaryDataFolder() { Engine::Files::SetDataFolder(path); }
};
