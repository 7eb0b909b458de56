/*
 * Builds the addresses of server requests and wraps the requests in streams. The stream functions
 * differ in how they get a request and whether it is logged; the rest is left to `Follow`, which
 * waits for the end, sends the finished request to the observer, and aborts it if the subscription
 * ends early. A failed request travels the same way as a successful one, so receivers must look at
 * its result.
 */
#include "app/online/Networker.h"

#include "core/logs/Log.h"
#include "core/routines/ObservableExtensions.h"
#include "core/web/Encrypter.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/Browser.h"

namespace Vrumble {
namespace {

/// Longer answers are logged by their length.
constexpr std::size_t MaxMessageLength = 1024;

std::string DeveloperServerAddress() {
    return PrivateSettings::Get("DeveloperServerAddress").Reveal();
}

/// Ends with the request, or ends it with the subscription.
Disposable Follow(const Http::Request& request, const Observer<Http::Request>& observer, bool isLogged) {
    const auto finish = [observer, isLogged](const Http::Request& done) {
        if (isLogged) Log::NoteWebInfo(Networker::GetRequestInfo(*done));
        OnNextCompleted_Safe(observer, done);
    };
    // A finished request may not raise `Completed` again, so it is passed on right here, with
    // nothing left to abort.
    if (request->IsDone()) {
        finish(request);
        return {};
    }
    // The request holds its listeners, so a strong reference among them could keep it alive for
    // ever. The strong one is in the `Disposable` below.
    const std::weak_ptr<HttpRequest> itself = request;
    const Disposable listening =
        request->Completed.Subscribe([finish, itself](const HttpRequest&) { finish(itself.lock()); });
    return Disposable([request, listening] {
        // Listening ends first, so that the abort can't reach the observer as an answer.
        listening.Dispose();
        request->Abort();
    });
}

}  // namespace

std::string Networker::ActualURL() {
    return PrivateSettings::Get("ServerAddress").Reveal();
}

std::string Networker::CombineURL(const std::string& baseURL, const UrlArguments& arguments) {
    // Starts the query, so the base must not have one yet.
    return baseURL + '?' + ArgsToURLPart(arguments);
}

std::string Networker::CreateActualURL(const std::string& path, const UrlArguments& arguments) {
    return CombineURL(ActualURL() + path, arguments);
}

std::string Networker::AddParamsToURL(const std::string& url, const UrlArguments& arguments) {
    // Continues a query, so the address must have its `?` already.
    return url + '&' + ArgsToURLPart(arguments);
}

std::string Networker::CombineHashedURL(const std::string& baseURL, const UrlArguments& hashables,
                                        const UrlArguments& nonhashables) {
    return AddParamsToURL(UrlBuilder::CreateWithHashableParams(baseURL, hashables).ToUrl(), nonhashables);
}

UrlBuilder Networker::CreateActualBuilder(const std::string& path, const UrlArguments& hashables) {
    return UrlBuilder::CreateWithHashableParams(ActualURL() + path, hashables);
}

std::string Networker::CreateDevURL(const std::string& path, const UrlArguments& arguments) {
    return CombineURL(DeveloperServerAddress() + path, arguments);
}

UrlBuilder Networker::CreateDevBuilder(const std::string& path, const UrlArguments& hashables) {
    return UrlBuilder::CreateWithHashableParams(DeveloperServerAddress() + path, hashables);
}

std::string Networker::GetRequestInfo(const HttpRequest& request) {
    std::string info = Format("request {0}: {1}; response code: {2}; {3}{4}\nurl: {5}\n", request.Method(),
                              request.IsDone() ? "done" : "not done", request.ResponseCode(),
                              request.HasNetworkError() ? ", has network error" : "",
                              request.HasHttpError() ? ", has http error" : "", MaskHash(request.Address()));
    if (request.Result() != HttpResult::Success) info += "error: " + request.ErrorText() + "\n";
    const std::string& body = request.Body();
    // A body of 1023 bytes is still shown whole; from 1024 on only its size is.
    return info + (body.size() < MaxMessageLength ? body : Format("(response is too much size: {0})", body.size()));
}

Stream<Http::Request> Networker::BaseGetRequest(const std::string& url) {
    // `Http::Get` is called within the subscription, so two subscriptions make two requests.
    return Stream<Http::Request>(
        [url](const Observer<Http::Request>& observer) { return Follow(Http::Get(url), observer, true); });
}

Stream<Http::Request> Networker::SubscribeOnRequest(Http::Request request) {
    return Stream<Http::Request>([request](const Observer<Http::Request>& observer) {
        // A null request raises only on subscription, not when the stream is made.
        if (!request) throw MissingArgumentError("request");
        // Subscribers share the one request: whoever ends a subscription early aborts it for the
        // others too.
        return Follow(request, observer, true);
    });
}

Stream<Http::Request> Networker::PutRequest(const std::string& url, std::string data) {
    // The closure owns the bytes, as the caller's may be gone when somebody subscribes.
    return Stream<Http::Request>([url, data = std::move(data)](const Observer<Http::Request>& observer) {
        return Follow(Http::Put(url, data), observer, false);
    });
}

void Networker::SendDataToServer(const std::string& url, std::string data,
                                 std::function<void(const HttpRequest&)> callback) {
    PutRequest(url, std::move(data))
        .Subscribe([callback = std::move(callback)](const Http::Request& request) {
            // Runs after a failure as well, so the callback has to look at the result itself. The
            // line in the console doesn't mean success.
            if (callback) callback(*request);
            Log::Console("upload to server done", true);
        })
        .KeepForever();
}

void Networker::OpenVk() {
    Services::Browser::Current().Open(PrivateSettings::Get("CommunityPage").Reveal());
    // Where the app is installed it takes over from the page.
    Services::Browser::Current().Open(GetVkLink());
}

std::string Networker::OpenThisUserInAmplitude() {
    // Opens nothing: the address goes to the console and to the caller. The id is appended as it
    // is, so the setting must end where the id belongs.
    const std::string page = PrivateSettings::Get("AnalyticsPage").Reveal() + Services::Analytics::Current().DeviceId();
    Log::Console(page, true);
    return page;
}

void Networker::OpenDiscord() {
    Services::Browser::Current().Open(OpenThisUserInAmplitude());
}

}  // namespace Vrumble
