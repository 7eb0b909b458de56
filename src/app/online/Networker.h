#pragma once

#include <functional>
#include <string>

#include "app/online/NetworkDebt.h"
#include "app/online/ResponseInfo.h"
#include "core/web/UrlBuilder.h"
#include "engine/events/Stream.h"

namespace Vrumble {

/// The game's side of its server.
///
/// Requests are streams: each goes out when somebody subscribes, and is given up when the subscription ends before the
/// answer is there. The callback runs before the stream sends its one value. Failures never raise; they are answers,
/// too.
class Networker {
public:
    // Addresses. Digests are made with `Encrypter::ComputeMD5WithSecretKey`.

    /// The game server's, which ends in "/".
    static std::string ActualURL();
    static std::string CombineURL(const std::string& baseURL, const UrlArguments& arguments);
    /// The address of a path on the game server. A signature is one of the arguments.
    static std::string CreateActualURL(const std::string& path, const UrlArguments& arguments);
    /// Adds further arguments, unsigned.
    static std::string AddParamsToURL(const std::string& url, const UrlArguments& arguments);
    /// The signed arguments, their signature, and the others.
    static std::string CombineHashedURL(const std::string& baseURL, const UrlArguments& hashables,
                                        const UrlArguments& nonhashables);
    /// Makes an address on the game server, with the signature last.
    static UrlBuilder CreateActualBuilder(const std::string& path, const UrlArguments& hashables);

    static std::string CreateReleaseURL(const std::string& path, const UrlArguments& arguments) {
        return CreateActualURL(path, arguments);
    }

    // The following functions make addresses on the developers' server.
    static std::string CreateDevURL(const std::string& path, const UrlArguments& arguments);
    static UrlBuilder CreateDevBuilder(const std::string& path, const UrlArguments& hashables);

    // ---- Requests

    template <class T>
    static Stream<Unit> Get(const std::string& url, std::function<void(const ResponseInfo<T>&)> callback) {
        return BaseGetRequest(url).Map([callback](const Http::Request& request) {
            callback(ResponseInfo<T>::ParseOrCreate(*request));
            return Unit();
        });
    }
    /// An answer without content is an error. Either callback may be missing.
    template <class T>
    static Stream<Unit> Get(const std::string& url, std::function<void(const T&)> onSuccess,
                            std::function<void()> onError) {
        return Get<T>(url, [onSuccess, onError](const ResponseInfo<T>& info) {
            if (info.IsSuccess() && info.response) {
                if (onSuccess) onSuccess(*info.response);
            } else if (onError) {
                onError();
            }
        });
    }

    /// `parser` reads what the server says instead of an answer.
    template <class T, class E>
    static Stream<Unit> Get(const std::string& url, std::function<void(const T&)> onSuccess,
                            std::function<void(const E&)> onError, std::function<E(const std::string&)> parser) {
        return Get<T>(url, [onSuccess, onError, parser](const ResponseInfo<T>& info) {
            if (info.IsSuccess() && info.response) {
                onSuccess(*info.response);
            } else {
                onError(parser(info.originResponse));
            }
        });
    }

    /// `parser` reads the server's whole answer.
    template <class T>
    static Stream<Unit> Get_CustomResponse(const std::string& url, std::function<void(const T&)> callback,
                                           std::function<T(const std::string&)> parser) {
        return BaseGetRequest(url).Map([callback, parser](const Http::Request& request) {
            callback(parser(request->Body()));
            return Unit();
        });
    }

    /// Sends the request when it is done, however it ended. The log of requests has it by then.
    static Stream<Http::Request> BaseGetRequest(const std::string& url);

    /// The requests under all others: goes on with one that has begun, and gives it up with the subscription. One that
    /// is done is sent at once.
    static Stream<Http::Request> SubscribeOnRequest(Http::Request request);
    /// Sends the bytes once somebody subscribes. Uploads aren't in the log of requests.
    static Stream<Http::Request> PutRequest(const std::string& url, std::string data);

    /// What the log says of a finished request.
    static std::string GetRequestInfo(const HttpRequest& request);

    /// Begins at once. `callback` may be missing.
    static void SendDataToServer(const std::string& url, std::string data,
                                 std::function<void(const HttpRequest&)> callback);

    /// Uploads the points of a ride. `NetworkDebt` keeps them until they have reached the server. When they don't,
    /// there is no callback, and they replace those of an earlier ride, and add to those of the same ride. `build`
    /// tells the server what kind of upload it is.
    template <class T>
    static Stream<Unit> SendScore(std::int64_t points, std::function<void(const ResponseInfo<T>&)> callback,
                                  std::int32_t build, bool continuesRide = false) {
        const NetworkDebt::Upload upload = NetworkDebt::Current().BeginUpload(points);
        return BaseGetRequest(CreateScoreURL(upload, build)).Map([=](const Http::Request& request) {
            const auto info = ResponseInfo<T>::ParseOrCreate(*request);
            const bool hasArrived = HasArrived(*request, info);
            NetworkDebt::Current().EndUpload(upload, hasArrived, continuesRide);
            if (hasArrived && callback) callback(info);
            return Unit();
        });
    }

    /// Whether the device has a network that could lead there.
    static bool IsNetworkReachable();
    /// Whether there is a connection to the world. Fails at once without any network, else after 4 s; `callback` runs
    /// once, and before that `NetworkDebt` hears of the result.
    static Stream<Unit> CheckInternetConnection(std::function<void(bool)> callback,
                                                std::function<void()> onNetworkReachable = {});

    // ---- Ways out of the game

    /// The players' community.
    static void OpenVk();
    /// Leads into the community's own app.
    static const char* GetVkLink() { return "vkontakte://group/quorvale"; }
    /// What the analytics know of this device. `OpenDiscord` opens it.
    static std::string OpenThisUserInAmplitude();
    static void OpenDiscord();

private:
    friend class NetworkDebt;

    static std::string CreateScoreURL(const NetworkDebt::Upload& upload, std::int32_t build);
    static bool HasArrived(const HttpRequest& request, const ServerAnswer& answer);
};

}  // namespace Vrumble
