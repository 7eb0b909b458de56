#include "core/logs/LogUpload.h"

#include "core/logs/Log.h"
#include "core/storage/Zip.h"
#include "core/web/Encrypter.h"
#include "core/web/UrlBuilder.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/services/Analytics.h"

namespace Vrumble {
namespace {

namespace fs = std::filesystem;

/// Seconds. Everything that the game has stored takes its time on a slow line.
constexpr double UploadTimeLimit = 600;

fs::path ArchivePath() {
    return Files::DataFolder() / "logs.zip";
}

std::string DescribeDevice() {
    const Device& device = Device::Current();
    return Format("device info:\nmodel: {0}\nname: {1}\ntype: {2}\n", device.model, device.name, device.type) +
           Format("RAM: {0}Mb, Graphics: {1}Mb; proc: {2} ({3}MHz x{4})\n\n", device.memory, device.graphicsMemory,
                  device.processor, device.processorFrequency, device.processorCount);
}

std::string DescribeVersion() {
    const std::string& version = Application::Version();
    try {
        return Format("version {0} ({1})\n", version, LogUpload::GetAndroidVersionCode());
    } catch (const Error& error) {
        return Format(
            "version {0} (error when attempt to get android version code; exception type : {1})\n"
            "exception data:\n{2}\n",
            version, error.Kind(), error.what());
    }
}

std::string Endpoint() {
    return Log::kBaseURL() + "/game/quellan_logs/log.php?";
}

std::string UploadAddress() {
    const std::string& version = Application::Version();
    const std::string device = Services::Analytics::Current().DeviceId();
    return Endpoint() +
           ArgsToURLPart(
               {{"name", LogUpload::GetPostedName()},
                {"version", version},
                {"amplitude_id", device},
                {"hash", Encrypter::ComputeMD5(version + device + PrivateSettings::Get("LogUploadKey").Reveal())}});
}

void ReportEnd(const HttpRequest& request) {
    const std::string address = MaskHash(request.Address());
    Log::Console(Format("{0}    result: {1}\n{2}", address, request.Result(), request.Body()));
    Log::Console(Format("{0}    {1}    {2}", request.Body(), address, request.UploadProgress()));
    Log::Console(Format("{0}    uhp:{1}    up:{1}", request.ResponseCode(), request.UploadProgress()));
}

}  // namespace

void LogUpload::CreateInfoFile(const std::string& message, const std::string& email, const fs::path& folder) {
    auto& analytics = Services::Analytics::Current();
    const std::string separator = "\n--------\n\n";
    Files::Write(folder / "info.log", DescribeDevice() + DescribeVersion() + separator +
                                          Format("Amplitude poroperties:\r\ndevice id: {0}\r\nsession id: {1}\r\n",
                                                 analytics.DeviceId(), analytics.SessionId()) +
                                          separator + Format("Message:\n{0}\n\nE-mail: {1}", message, email));
}

int LogUpload::GetAndroidVersionCode() {
    throw NotSupportedError("there is no package manager on " + Device::Current().platform);
}

std::string LogUpload::GetPostedName() {
    return Application::Version() + "_" + Device::Current().model;
}

std::string LogUpload::GetURL(const std::string& fileName) {
    return Endpoint() + ArgsToURLPart({{"name", fileName}});
}

fs::path LogUpload::CreateZip(const std::string& message) {
    return CreateZip(message, "", Files::DataFolder() / "logs");
}

fs::path LogUpload::CreateZip(const std::string& message, const std::string& email, const fs::path& directoryToZip) {
    Log::ReleaseStatics();
    CreateInfoFile(message, email, directoryToZip);
    fs::remove(ArchivePath());  // it may lie in the folder
    std::vector<Zip::Entry> entries;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(directoryToZip)) {
        if (!entry.is_regular_file() || !Files::IsListed(entry.path())) continue;
        entries.push_back(
            {entry.path().lexically_relative(directoryToZip).string(), Files::Read(entry.path()).value_or("")});
    }
    Files::Write(ArchivePath(), Zip::Pack(entries));
    return ArchivePath();
}

void LogUpload::CreateAndUploadZip(const std::string& message, const std::string& email,
                                   std::function<void(bool)> callback, bool fullMode) {
    const fs::path archive = CreateZip(message, email, fullMode ? Files::DataFolder() : Files::DataFolder() / "logs");
    const std::string address = UploadAddress();
    Log::Console(MaskHash(address));
    Http::Put(address, Files::Read(archive).value(), UploadTimeLimit)
        ->Completed
        .Subscribe([callback = std::move(callback)](const HttpRequest& request) {
            ReportEnd(request);
            if (callback) callback(request.Result() == HttpResult::Success);
            Log::Console("upload to server done", true);
        })
        .KeepForever();
}

}  // namespace Vrumble
