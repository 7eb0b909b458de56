#pragma once

#include <memory>

#include "engine/events/Disposable.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {
class Mission;
}

namespace Vrumble::ScoreSystem {

/// Sorts the kinds of score at a location, so that the first can stand for it on the map. Follows the current mission
/// as long as it lives.
class ScoreType::LocationComparer {
public:
    static std::unique_ptr<LocationComparer> CreateForOpenedLocation();
    static std::unique_ptr<LocationComparer> CreateForLockedLocation();

    virtual ~LocationComparer() = default;
    /// Below 0 when x comes first.
    virtual int Compare(const ScoreType& x, const ScoreType& y) const = 0;

protected:
    LocationComparer();

    /// What the mission asks for comes last.
    int CompareByActuality(const ScoreType& x, const ScoreType& y) const;
    /// What few locations have comes first.
    static int CompareByUnique(const ScoreType& x, const ScoreType& y);
    static int CompareByName(const ScoreType& x, const ScoreType& y);
    static int CommonCompare(const ScoreType& x, const ScoreType& y);

private:
    bool IsWanted(const ScoreType& type) const;
    void AssignCurrentMission(const Mission& mission);

    std::vector<const ScoreType*> wanted;  ///< by the mission's quests
    DisposableSet listening;
};

}  // namespace Vrumble::ScoreSystem
