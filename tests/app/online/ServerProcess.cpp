/*
 * Runs the game server as a child process. The constructor picks a port and writes the settings
 * before Start forks. A nonzero process marks a child that Kill has yet to end and reap, so Kill
 * comes before another Start.
 */
#include "ServerProcess.h"

#include <netinet/in.h>
#include <signal.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>

#include "OnlineTest.h"

namespace {

int FindFreePort() {
    const int probe = ::socket(AF_INET, SOCK_STREAM, 0);
    // The port stays 0, so bind picks a free one and getsockname writes it back here.
    sockaddr_in address = {.sin_family = AF_INET, .sin_addr = {::htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    ::bind(probe, reinterpret_cast<sockaddr*>(&address), size);
    ::getsockname(probe, reinterpret_cast<sockaddr*>(&address), &size);
    ::close(probe);
    return ::ntohs(address.sin_port);
}

}  // namespace

ServerProcess::ServerProcess() : port(FindFreePort()) {
    Engine::Files::SetSettingsFolder(root / "vrumble");
    Vrumble::PointSettingsTo(port);
    Start();
}

void ServerProcess::Start() {
    const std::string program =
        std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "vrumble-server";
    int output[2];
    if (::pipe(output) != 0) std::abort();
    process = ::fork();
    if (process == 0) {
        ::dup2(output[1], STDOUT_FILENO);
        ::close(output[0]);
        ::setenv("XDG_DATA_HOME", root.path.c_str(), 1);
        ::setenv("XDG_CONFIG_HOME", root.path.c_str(), 1);
        ::execl(program.c_str(), program.c_str(), "--with-parent", nullptr);
        ::_exit(127);
    }
    ::close(output[1]);
    char first = 0;
    // Waits for the child's first byte of output. The parent has closed its own writing end, so a
    // child that dies early ends the read with 0 instead of blocking it.
    if (::read(output[0], &first, 1) != 1) std::abort();
    ::close(output[0]);
}

void ServerProcess::Kill() {
    if (process == 0) return;
    ::kill(process, SIGKILL);
    ::waitpid(process, nullptr, 0);
    process = 0;
}
