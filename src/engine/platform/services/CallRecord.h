#pragma once

#include <filesystem>
#include <nlohmann/json_fwd.hpp>

namespace Engine::Services {

/// What the stand-ins were asked to do since the program started: a line of JSON for each call, in order, such as
/// `{"call":"Vibrator.Vibrate","milliseconds":100}`.
namespace CallRecord {

std::filesystem::path File();
void Add(const char* call, const nlohmann::ordered_json& arguments);

}  // namespace CallRecord
}  // namespace Engine::Services
