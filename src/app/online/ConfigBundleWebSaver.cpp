/*
 * Checks downloaded data and writes it over the bundle file only if it passes. Both constructors
 * lead to SaveBundle(), which keeps an error in cachedException instead of letting it out.
 */
#include "app/online/ConfigBundleWebSaver.h"

#include "core/web/Encrypter.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"

namespace Vrumble {

ConfigBundleWebSaver::ConfigBundleWebSaver(std::filesystem::path filePath, const HttpRequest& request,
                                           Validator validate)
    : filePath(std::move(filePath)), validate(std::move(validate)) {
    Console::Log(
        Format("creates bundle saver. path {0}, request result {1}", this->filePath.string(), request.Result()));
    // A failed request saves nothing and leaves no exception either; IsValidDataResponded() stays
    // false.
    if (request.Result() == HttpResult::Success) SaveBundle(request.Body());
}

void ConfigBundleWebSaver::Init(std::filesystem::path path, const std::string& data) {
    filePath = std::move(path);
    SaveBundle(data);
}

void ConfigBundleWebSaver::SaveBundle(const std::string& data) {
    cachedException = nullptr;
    try {
        // 99 bytes are refused, 100 go on to be unpacked.
        if (data.size() < dataLenThreshold)
            throw DataError(Format("remote config of {0} bytes has no valid data", data.size()));
        // Opening the archive is itself a check. It and the validator must come before the write,
        // since a throw here is what keeps the old file.
        const ConfigBundle bundle(data);
        if (validate) validate(bundle);
        Files::Write(filePath, data);
        Console::Log(Format("saved {0} bytes to {1}. data MD5: {2} (file MD5 {3})", data.size(), filePath.string(),
                            Encrypter::ComputeMD5Bytes(data),
                            Encrypter::ComputeMD5Bytes(Files::Read(filePath).value_or(""))));
        isValidDataResponded = true;
    } catch (...) {
        cachedException = std::current_exception();
        Console::Exception(cachedException);
    }
}

}  // namespace Vrumble
