#pragma once

#include <cstddef>
#include <exception>
#include <filesystem>
#include <functional>
#include <string>
#include <utility>

#include "app/online/ConfigBundle.h"

namespace Engine {
class HttpRequest;
}

namespace Vrumble {

/// Puts a downloaded bundle of remote settings in the place of the last one. The file stays as it is for anything that
/// isn't a good bundle; nothing is raised.
class ConfigBundleWebSaver {
public:
    /// Raises when a bundle that can be opened is refused all the same.
    using Validator = std::function<void(const ConfigBundle&)>;

    /// Bytes. A server may answer with less when it has nothing new.
    static constexpr std::size_t dataLenThreshold = 100;

    /// Saves the answer of a request that has succeeded.
    ConfigBundleWebSaver(std::filesystem::path filePath, const HttpRequest& request, Validator validate = {});
    ConfigBundleWebSaver(std::filesystem::path filePath, const std::string& data) { Init(std::move(filePath), data); }

    void Init(std::filesystem::path path, const std::string& data);
    void SaveBundle(const std::string& data);
    /// What the file holds now.
    ConfigBundle GetBundle() const { return ConfigBundle::FromFile(filePath); }

    bool IsValidDataResponded() const { return isValidDataResponded; }
    /// Why the last save failed; null when it didn't.
    const std::exception_ptr& CachedException() const { return cachedException; }

private:
    std::filesystem::path filePath;
    Validator validate;
    bool isValidDataResponded = false;
    std::exception_ptr cachedException;
};

}  // namespace Vrumble
