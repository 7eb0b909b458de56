#pragma once

#include <string>
#include <utility>
#include <vector>

#include "app/abtests/AbGroup.h"
#include "app/abtests/AbGroup_NetworkProxy.h"
#include "engine/events/Stream.h"

namespace Vrumble {

/// The player's groups in all A/B tests. The server gives them, and "ABUserData.json" keeps them. Features don't ask
/// here, but read the switches in AbWrappers.h.
class ABSeparator {
public:
    /// Asks the server for the groups that aren't known yet, and how the tests go on. Sends once when the answers are
    /// there or won't come; then the groups are initialized.
    static Stream<Unit> ObservableInitialize();
    static Stream<Unit> ObservableInitialize(std::vector<std::string> testNames);
    static bool IsInitialized();
    static Event<>& Initialized();

    /// Read anew at each call. Once the groups are initialized, the default for an unknown test is the player's group
    /// from then on.
    static AbGroup GetGroup(const std::string& testName);
    static bool IsExperimental(const std::string& testName) { return GetGroup(testName).IsExperimental(); }
    /// Reaches the file with the server's next answer.
    static void SetGroup(const std::string& testName, AbGroup group);
    /// After each `SetGroup`, also one by the server.
    static Event<>& GroupSet();

    static bool HasInMap(const std::string& testName, AbGroup& group);
    static bool IsTestRegistered(const std::string& testName);
    static bool IsUnregisteredTest(const std::string& testName) { return !IsTestRegistered(testName); }
    /// Asks for one group, unless it is known.
    static Stream<Unit> RequestTest(const std::string& testName);
    /// Starts the request for one group at once, unless the group is known.
    static void CheckExistanceInMap(const std::string& testName);
    /// Whether one request asks for all groups. Developers can have one for each.
    static bool IsConfigEnabled();
    static void OnRecievedSingleGroupInfo(const AbGroup_NetworkProxy& proxy);
    static std::vector<std::pair<std::string, AbGroup>> GetAllGroups();
};

}  // namespace Vrumble
