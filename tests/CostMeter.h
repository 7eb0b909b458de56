#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "TemporaryFolder.h"
#include "WorkedTime.h"
#include "engine/platform/Files.h"
#include "scoring/EarlierRun.h"

/// Holds steps of the game to limits of processor time, however busy the machine is.
///
/// Other programs make a step dearer here and there, and never cheaper. So a step is slow only when it is slow in each
/// of several identical runs. Each run has a fresh process and data folder: every first use is a first use again.
class CostMeter {
public:
    /// Plays until no more than that share of the steps is left as slow, or fails with their names. The test itself
    /// must not have used anything of the game yet.
    static void Check(const std::function<void(CostMeter&)>& play, double slowShare = 0) {
        constexpr int MostRuns = 8;
        CostMeter meter;
        std::size_t slow = 0, allowed = 0;
        do {
            meter.Run(play);
            slow = meter.Dearest(1).size();
            allowed = std::size_t(slowShare * double(meter.lastRun.size()));
        } while (slow > allowed && meter.runs < MostRuns && !testing::Test::HasFailure());

        EXPECT_FALSE(meter.lastRun.empty());
        EXPECT_LE(slow, allowed) << "steps are over their limit";
        std::printf("%zu steps, %zu over their limit after %d runs. The dearest:\n", meter.lastRun.size(), slow,
                    meter.runs);
        std::vector<std::string> told = meter.Dearest(0.1);
        told.resize(std::min(told.size(), std::clamp<std::size_t>(slow, 5, 40)));
        for (const std::string& name : told)
            std::printf("%7.1f ms of %2.0f, the least of %d: %s\n", meter.steps[name].cost, meter.steps[name].limit,
                        meter.steps[name].times, name.c_str());
    }

    /// The milliseconds of processor time that the step takes.
    static double Of(const std::function<void()>& step) {
        const double start = WorkedTime();
        step();
        return WorkedTime() - start;
    }

    /// The name tells the step from all others of its run, and is the same in the next run only if the step is.
    void Note(const std::string& name, double cost, double limit) {
        notes << cost << ' ' << limit << ' ' << name << '\n';
    }

private:
    struct Step {
        double cost = 0;  ///< the least of all runs
        double limit = 0;
        int times = 0;  ///< fewer than the runs where those differ
    };

    void Run(const std::function<void(CostMeter&)>& play) {
        const TemporaryFolder folder;
        std::fflush(stdout);
        PlayAndKill([&] {
            Engine::Files::SetDataFolder(folder / "data");
            Engine::Files::SetSettingsFolder(folder / "settings");
            notes.open(folder / "costs");
            play(*this);
            notes.close();
            std::fflush(stdout);
        });
        std::ifstream lines(folder / "costs");
        lastRun.clear();
        Step step;
        for (std::string name; std::getline(lines >> step.cost >> step.limit >> std::ws, name);) {
            Step& known = steps.try_emplace(name, step).first->second;
            known.cost = std::min(known.cost, step.cost);
            ++known.times;
            lastRun.push_back(name);
        }
        ++runs;
    }

    /// The last run's steps that take more than that share of their limit, the worst first.
    std::vector<std::string> Dearest(double share) const {
        const auto shareOf = [&](const std::string& name) { return steps.at(name).cost / steps.at(name).limit; };
        std::vector<std::string> names = lastRun;
        std::erase_if(names, [&](const std::string& name) { return shareOf(name) <= share; });
        std::ranges::sort(names, std::greater(), shareOf);
        return names;
    }

    std::ofstream notes;
    std::map<std::string, Step> steps;
    std::vector<std::string> lastRun;
    int runs = 0;
};
