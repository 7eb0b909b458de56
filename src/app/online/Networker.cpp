#include "app/online/Networker.h"

#include "core/logs/Log.h"
#include "core/routines/ObservableExtensions.h"
#include "core/web/Encrypter.h"
#include "engine/base/Format.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/Browser.h"

namespace Vrumble {
namespace {

/// Longer answers are logged by their length.
constexpr std::size_t MaxMessageLength = 1024;

std::string ServerAddress() {
    return PrivateSettings::Get("ServerAddress").Reveal();
}

std::string GetRequestInfo(const HttpRequest& request) {
    std::string info = Format("request {0}: {1}; response code: {2}; {3}{4}\nurl: {5}\n", request.Method(),
                              request.IsDone() ? "done" : "not done", request.ResponseCode(),
                              request.HasNetworkError() ? ", has network error" : "",
                              request.HasHttpError() ? ", has http error" : "", MaskHash(request.Address()));
    if (request.Result() != HttpResult::Success) info += "error: " + request.ErrorText() + "\n";
    const std::string& body = request.Body();
    return info + (body.size() < MaxMessageLength ? body : Format("(response is too much size: {0})", body.size()));
}

}  // namespace

std::string Networker::CreateActualURL(const std::string& path, const UrlArguments& arguments) {
    return ServerAddress() + path + '?' + ArgsToURLPart(arguments);
}

std::string Networker::AddParamsToURL(const std::string& url, const UrlArguments& arguments) {
    return url + '&' + ArgsToURLPart(arguments);
}

std::string Networker::CreateHashedURL(const std::string& path, const UrlArguments& hashables,
                                       const UrlArguments& nonhashables) {
    std::string values;
    for (const auto& [name, value] : hashables) values += value;
    UrlArguments arguments = hashables;
    arguments.emplace_back("hash", Encrypter::ComputeMD5WithSecretKey(values));
    return AddParamsToURL(CreateActualURL(path, arguments), nonhashables);
}

UrlBuilder Networker::CreateActualBuilder(const std::string& path) {
    return UrlBuilder(ServerAddress() + path);
}

Stream<Http::Request> Networker::BaseGetRequest(const std::string& url) {
    return Stream<Http::Request>([url](const Observer<Http::Request>& observer) {
        const Http::Request request = Http::Get(url);
        const std::weak_ptr<HttpRequest> itself = request;
        const Disposable listening = request->Completed.Subscribe([observer, itself](const HttpRequest& done) {
            Log::NoteWebInfo(GetRequestInfo(done));
            OnNextCompleted_Safe(observer, itself.lock());
        });
        return Disposable([request, listening] {
            listening.Dispose();
            request->Abort();
        });
    });
}

void Networker::OpenVk() {
    Services::Browser::Current().Open(PrivateSettings::Get("CommunityPage").Reveal());
    // Where the app is installed it takes over from the page.
    Services::Browser::Current().Open("vkontakte://group/quorvale");
}

std::string Networker::OpenThisUserInAmplitude() {
    return PrivateSettings::Get("AnalyticsPage").Reveal() + Services::Analytics::Current().DeviceId();
}

void Networker::OpenDiscord() {
    Services::Browser::Current().Open(OpenThisUserInAmplitude());
}

}  // namespace Vrumble
