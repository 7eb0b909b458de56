#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

namespace Server {

/// Whole files: the settings that the game can be sent, and the logs that players send.
class Archive {
public:
    explicit Archive(std::filesystem::path folder) : folder(std::move(folder)) {}

    /// The newest bundle of settings in "configs/" for that branch, if it is younger than `lastUpdate`, in seconds
    /// since 1970. Bundles keep the names that the game exports them under, "config_bundle_branch1_1767225600", and are
    /// as young as that or as their last change.
    std::optional<std::string> FindConfig(std::int64_t branch, std::int64_t lastUpdate) const;

    /// Writes it to "logs/".
    void KeepLogs(const std::string& sender, const std::string& content) const;

private:
    std::filesystem::path folder;
};

}  // namespace Server
