#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Game.h"
#include "app/start/DeveloperScenes.h"
#include "core/storage/DataFolderClaim.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/FrameLimiter.h"
#include "engine/time/Stopwatch.h"

using namespace Engine;

namespace {

constexpr const char* Help =
    "Vrumble, a car-combat game.\n"
    "  --seconds N   play for that long, tell how it went, and fail when anything went wrong\n"
    "  --developer   turn on what only developers should see\n"
    "  --scene NAME  with --developer: open one of the developers' scenes instead of the menu\n";

struct Options {
    double seconds = 0;  ///< 0: until the player quits
    bool developer = false;
    std::optional<std::string> scene;
};

[[noreturn]] void Exit(int code, const std::string& reason) {
    std::fputs(reason.c_str(), code == 0 ? stdout : stderr);
    std::exit(code);
}

std::string SceneList() {
    return "The developers' scenes: \"" + Join(Vrumble::DeveloperScenes::Names(), "\", \"") + "\"\n";
}

void CheckScene(const Options& options) {
    if (!options.scene) return;
    if (!options.developer) Exit(2, "--scene needs --developer\n" + SceneList());
    const std::vector<std::string> names = Vrumble::DeveloperScenes::Names();
    if (std::ranges::find(names, *options.scene) == names.end())
        Exit(2, "There is no scene \"" + *options.scene + "\"\n" + SceneList());
}

Options ReadOptions(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        if (option == "--developer") {
            options.developer = true;
        } else if (option == "--scene" && i + 1 < count) {
            options.scene = arguments[++i];
        } else if (option == "--seconds" && i + 1 < count) {
            const std::string_view value = arguments[++i];
            const auto end = value.data() + value.size();
            if (std::from_chars(value.data(), end, options.seconds).ptr != end || !(options.seconds > 0))
                Exit(2, "--seconds needs a number above 0\n");
        } else {
            Exit(option == "--help" ? 0 : 2, Help + SceneList());
        }
    }
    CheckScene(options);
    return options;
}

/// Ends the program with one line when the player's files can't be used.
Vrumble::DataFolderClaim ClaimDataFolder() {
    try {
        return {};
    } catch (const std::exception& error) {
        Exit(EXIT_FAILURE, std::string("Vrumble: ") + error.what() + "\n");
    }
}

/// Returns whether all went well.
bool Play(const Options& options) {
    Game game;
    if (game.IsMissingDisplay())
        std::fputs("Vrumble: there is no display, so the game plays on unseen. Ctrl+C ends it.\n", stderr);
    if (options.scene) Vrumble::DeveloperScenes::OpenAtStart(*options.scene);
    Stopwatch played;
    played.Start();
    FrameLimiter limiter;
    int frames = 0;
    const double milliseconds = options.seconds > 0 ? options.seconds * 1000 : std::numeric_limits<double>::infinity();
    for (; !Application::IsQuitRequested() && played.ElapsedMilliseconds() < milliseconds; ++frames)
        game.RunFrame(limiter.Wait(game.FrameRateLimit()));
    game.Close();

    if (options.seconds > 0)
        std::printf("played %.1f s: %d frames, %d errors\n", played.ElapsedMilliseconds() / 1000, frames,
                    game.Failures());
    return options.seconds == 0 || game.Failures() == 0;
}

}  // namespace

int main(int count, char** arguments) {
    const Options options = ReadOptions(count, arguments);
    Application::SetVersion(VRUMBLE_VERSION);
    Application::SetDeveloperBuild(options.developer);
    Console::SetPrintsErrorsOnly(!options.developer);
    const Vrumble::DataFolderClaim claim = ClaimDataFolder();
    try {
        return Play(options) ? EXIT_SUCCESS : EXIT_FAILURE;
    } catch (const NotSupportedError& error) {
        Exit(EXIT_FAILURE, std::string("Vrumble: ") + error.what() + "\n");
    } catch (...) {
        Console::Exception(std::current_exception());
        return EXIT_FAILURE;
    }
}
