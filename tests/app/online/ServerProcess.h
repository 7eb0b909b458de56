#pragma once

#include <filesystem>
#include <string>

#include "TemporaryFolder.h"

/// The real game server, on a port and in folders of its own. The settings of the game point to it.
class ServerProcess {
public:
    ServerProcess();
    ~ServerProcess() { Kill(); }
    ServerProcess(const ServerProcess&) = delete;

    int Port() const { return port; }
    /// What it keeps.
    std::filesystem::path Folder() const { return root / "vrumble-server"; }

    /// Returns when it answers.
    void Start();
    /// Kills the server in the middle of whatever it does.
    void Kill();

private:
    TemporaryFolder root;
    int port = 0;
    int process = 0;  ///< 0 when it doesn't run
};
