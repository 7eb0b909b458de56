/*
 * Runs the game server as a process of its own. It takes the port from the settings, creates the
 * data folder, binds the port and then serves. A single line on stdout tells the starter that it
 * may go on; stdout is closed after it, so later messages have to use stderr.
 */
#include <signal.h>
#include <sys/prctl.h>

#include <chrono>
#include <cstdio>
#include <string_view>
#include <thread>

#include "engine/base/Error.h"
#include "engine/platform/Files.h"
#include "engine/platform/PrivateSettings.h"
#include "server/GameServer.h"

using namespace Engine;

namespace {

constexpr const char* Help =
    "The game server, for this machine alone. It serves the port of the setting ServerAddress and keeps players and\n"
    "scores in ~/.local/share/vrumble-server. End it as you like, at any time.\n"
    "  --with-parent   end together with the process that started this one\n";

int PortOf(const std::string& address) {
    // Takes the last colon, as a host may hold colons itself: "[::1]:8080" gives 8080. Without
    // digits atoi gives 0, which is refused like a missing colon.
    const std::size_t colon = address.rfind(':');
    const int port = colon == std::string::npos ? 0 : std::atoi(address.c_str() + colon + 1);
    if (port <= 0) throw ArgumentError("the setting ServerAddress names no port");
    return port;
}

/// Tells whoever started this that the game may come.
void SayReady(const char* how) {
    std::puts(how);
    std::fflush(stdout);
    // A starter that reads through a pipe now sees the end of the output.
    std::fclose(stdout);
}

void Serve() {
    const int port = PortOf(PrivateSettings::Get("ServerAddress").Reveal());
    const std::filesystem::path folder = Files::DataFolder().parent_path() / "vrumble-server";
    std::filesystem::create_directories(folder);
    Server::GameServer server(folder);
    // Each branch reports once. The second does so before its loop, so the starter isn't held up
    // while the port is taken.
    if (server.TryBind(port)) {
        SayReady("ready");
    } else {
        // Another game is being played, and its server answers for both until it ends.
        SayReady("waiting for another server to end");
        while (!server.TryBind(port)) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    server.Run();
}

}  // namespace

int main(int count, char** arguments) {
    const std::string_view option = count > 1 ? arguments[1] : "";
    // Linux then sends SIGTERM when the thread that started this process ends.
    if (option == "--with-parent") {
        ::prctl(PR_SET_PDEATHSIG, SIGTERM);
    } else if (count > 1) {
        std::fputs(Help, option == "--help" ? stdout : stderr);
        return option == "--help" ? EXIT_SUCCESS : 2;
    }
    try {
        Serve();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "vrumble-server: %s\n", error.what());
        return EXIT_FAILURE;
    }
}
