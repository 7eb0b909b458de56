/*
 * Finds out whether the internet can be reached, by a quick look at the network first and by pings
 * after that. CheckInternetConnection() reports at once if there is no network; otherwise a
 * routine polls the pings until one succeeds or the time is up. Either way the result goes to
 * NetworkDebt first and then to the caller's callback.
 */
#include <algorithm>
#include <vector>

#include "app/online/NetworkDebt.h"
#include "app/online/Networker.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/platform/PrivateSettings.h"

namespace Vrumble {
namespace {

constexpr float PollInterval = 0.2f;  ///< seconds
constexpr float GiveUpTime = 4;       ///< seconds

std::vector<std::string> PingTargets() {
    // Dropping empty parts keeps doubled spaces from becoming targets without a name.
    return Split(PrivateSettings::Get("PingTargets").Reveal(), " ", EmptyParts::Drop);
}

bool HasAnswered(const Http::Request& ping) {
    return ping->Result() == HttpResult::Success;
}

/// The first answer is enough. Real time, since the game may be paused.
Routine SendConnectionRequest(std::function<void(bool)> callback) {
    std::vector<Http::Request> pings;
    for (const std::string& target : PingTargets()) pings.push_back(Http::TestConnection(target, GiveUpTime));
    float elapsed = 0;
    // Looks about every 0.2 seconds, so some 20 times at most, and leaves early at the first
    // success.
    while (elapsed < GiveUpTime && std::ranges::none_of(pings, HasAnswered)) {
        co_await RealSeconds(PollInterval);
        elapsed += PollInterval;
        Console::Log(Format("waited ping for {0} seconds", elapsed));
    }
    // For the log only. After an early end, pings still under way show up as unanswered.
    std::string result = "ping result:";
    for (std::size_t i = 0; i < pings.size(); ++i)
        result += Format(i == 0 ? " {0} {1}" : ", {0} {1}", i + 1, HasAnswered(pings[i]));
    Console::Log(result);
    callback(std::ranges::any_of(pings, HasAnswered));
}

}  // namespace

bool Networker::IsNetworkReachable() {
    // One target with a network to it is enough; an empty list gives false.
    return std::ranges::any_of(PingTargets(), Http::HasNetworkTo);
}

Stream<Unit> Networker::CheckInternetConnection(std::function<void(bool)> callback,
                                                std::function<void()> onNetworkReachable) {
    const auto complete = [callback = std::move(callback)](bool success) {
        // Guarded apart from the callback, so that an error in settling the debt doesn't keep the
        // caller from getting the result.
        Guarded([success] {
            NetworkDebt& debt = NetworkDebt::Current();
            success ? debt.TryReleaseData() : debt.NoteFailedConnectAttempt();
        });
        Guarded([&] { callback(success); });
    };
    if (!IsNetworkReachable()) {
        Console::Log("is network not reachable");
        complete(false);
        // The callback has already been called by now, and no routine was started for the stream
        // to follow.
        return {};
    }
    if (onNetworkReachable) onNetworkReachable();
    // The lambda holds its own copy of `complete`, as the routine goes on after this method has
    // returned.
    return Streams::FromRoutine([complete] { return SendConnectionRequest(complete); });
}

}  // namespace Vrumble
