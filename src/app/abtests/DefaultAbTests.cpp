/*
 * Looks tests up in two constant tables. GetGroupForTest tries HardcodedGroups first, then
 * Archive, and ends at Empty, which equals Control because both are the byte 0.
 */
#include "app/abtests/DefaultAbTests.h"

#include "app/abtests/ABTestNames.h"

namespace Vrumble {
namespace {

struct KnownGroup {
    // A string_view makes the comparisons below go by text; two const char pointers would be
    // compared by address.
    std::string_view testName;
    AbGroup group;
};

constexpr KnownGroup HardcodedGroups[] = {
    {ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(2, true)},
    {ABTestNames::ab_002_comics, AbGroup::Control},
    {ABTestNames::ab_009_casual, AbGroup::Control},
};
/// Tests that the server has forgotten.
constexpr KnownGroup Archive[] = {
    {ABTestNames::ab_tutorial_second_part_skip, AbGroup::Experimental},
};

}  // namespace

// Writes to group only when it returns true; otherwise the caller's value stays as it was.
bool DefaultAbTests::IsHardcodedGroup(std::string_view testName, AbGroup& group) {
    for (const KnownGroup& known : HardcodedGroups) {
        if (known.testName != testName) continue;
        group = known.group;
        return true;
    }
    return false;
}

AbGroup DefaultAbTests::GetGroupForTest(std::string_view testName) {
    AbGroup group;
    if (IsHardcodedGroup(testName, group)) return group;
    for (const KnownGroup& known : Archive)
        if (known.testName == testName) return known.group;
    return AbGroup::Empty;
}

}  // namespace Vrumble
