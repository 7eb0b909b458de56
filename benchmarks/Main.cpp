#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <iostream>
#include <regex>
#include <sstream>
#include <string>
#include <vector>

#include "Samples.h"
#include "TemporaryFolder.h"

// The engine and the game keep process-wide state: the window, the quality level, the profile. So each benchmark gets a
// process of its own, and measures the same whether it runs alone or among the others.

namespace {

/// Prints the rows of one table, although each comes from another process.
class RowReporter : public benchmark::ConsoleReporter {
public:
    RowReporter() : ConsoleReporter(OO_None) { printed_header_ = true; }

    bool ReportContext(const Context&) override {
        name_field_width_ = 64;
        return true;
    }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) hasFailed |= run.error_occurred;
        ConsoleReporter::ReportRuns(runs);
    }

    bool hasFailed = false;
};

/// The benchmarks that the command line's filter leaves.
std::vector<std::string> ChosenNames(char* program) {
    const auto setListing = [program](std::string option) {
        int count = 2;
        char* arguments[] = {program, option.data(), nullptr};
        benchmark::Initialize(&count, arguments);
    };
    std::stringstream list;
    benchmark::ConsoleReporter reporter;
    reporter.SetOutputStream(&list);
    setListing("--benchmark_list_tests=true");
    benchmark::RunSpecifiedBenchmarks(&reporter);
    setListing("--benchmark_list_tests=false");

    std::vector<std::string> names;
    for (std::string name; std::getline(list, name);) names.push_back(name);
    return names;
}

bool RunApart(const std::string& name) {
    const TemporaryFolder folder;
    std::cout.flush();
    const pid_t child = ::fork();
    if (child == 0) {
        Engine::Files::SetDataFolder(folder / "data");
        Engine::Files::SetSettingsFolder(folder / "settings");
        RowReporter reporter;
        const std::string literal = std::regex_replace(name, std::regex(R"([.^$|()\[\]{}*+?\\])"), R"(\$&)");
        const std::size_t found = benchmark::RunSpecifiedBenchmarks(&reporter, "^" + literal + "$");
        std::cout.flush();
        ::_exit(found == 0 || reporter.hasFailed);
    }
    int status = 0;
    if (child > 0 && ::waitpid(child, &status, 0) == child && status == 0) return true;
    std::cout << name << " FAILED\n";
    return false;
}

}  // namespace

int main(int count, char** arguments) {
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 2;
    AddSamples();
    const std::vector<std::string> names = ChosenNames(arguments[0]);
    std::printf("%-64s %13s %15s %12s\n", "Benchmark", "Time", "CPU", "Iterations");
    bool allRan = !names.empty();
    for (const std::string& name : names) allRan &= RunApart(name);
    return allRan ? 0 : 1;
}
