/*
 * Carries HTTP requests through one curl multi handle that is moved on from the frame loop. The
 * functions in `Http` pass their request to the single client, which sets up a curl handle and
 * lists the request as under way. In the input phase `Poll` lets curl work, copies progress into
 * the requests and gives finished transfers to `Finish`, which picks the result. `End` then
 * unlists the request and raises its event; `Abort` goes there directly.
 */
#include "engine/platform/Http.h"

#include <curl/curl.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <algorithm>
#include <cmath>
#include <new>
#include <optional>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/time/Frame.h"

namespace Engine {

/// Everything under way, moved on once a frame without waiting.
class HttpClient {
public:
    static HttpClient& Current() {
        static FirstUse<HttpClient> client;
        return client;
    }

    // For curl a timeout of 0 means none at all, so a limit that rounds to 0 ms, such as 0.0002 s,
    // becomes 1 ms.
    Http::Request Start(std::string method, std::string address, std::string upload, double timeLimit) {
        auto request = std::make_shared<HttpRequest>();
        request->method = std::move(method);
        request->address = std::move(address);
        request->upload = std::move(upload);

        CURL* transfer = ::curl_easy_init();
        if (!transfer) throw std::bad_alloc();
        request->transfer = transfer;
        ::curl_easy_setopt(transfer, CURLOPT_PRIVATE, request.get());
        ::curl_easy_setopt(transfer, CURLOPT_URL, request->address.c_str());
        ::curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
        ::curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        ::curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
        ::curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, 10L);
        ::curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(timeLimit * 1000)));
        ::curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
        ::curl_easy_setopt(transfer, CURLOPT_WRITEDATA, request.get());
        ::curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, &TakeBytes);
        // This method is never sent: curl stops once the connection stands. The response code
        // stays 0, which `Finish` counts as success.
        if (request->method == Connect) {
            ::curl_easy_setopt(transfer, CURLOPT_CONNECT_ONLY, 1L);
        } else {
            ::curl_easy_setopt(transfer, CURLOPT_CUSTOMREQUEST, request->method.c_str());
        }
        // curl doesn't copy these bytes, so `upload` must stay unchanged until `End`. The size is
        // given because the content may hold zero bytes. The custom request above keeps the method
        // PUT, where POSTFIELDS alone would make it POST.
        if (request->method == "PUT") {
            ::curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request->upload.size()));
            ::curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, request->upload.data());
            ::curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, uploadHeaders);
        }
        ::curl_multi_add_handle(multi, transfer);
        // This share keeps the raw pointers given to curl valid when the caller drops the request.
        underWay.push_back(request);
        return request;
    }

    // The request must still be listed, as `place` is used unchecked. The result is set before the
    // event, so an `Abort` from a handler does nothing.
    void End(HttpRequest& request, HttpResult result, std::string errorText) {
        ::curl_multi_remove_handle(multi, request.transfer);
        ::curl_easy_cleanup(request.transfer);
        request.transfer = nullptr;
        request.result = result;
        request.errorText = std::move(errorText);
        if (result != HttpResult::ConnectionError) request.uploadProgress = 1;

        const auto place = std::ranges::find(underWay, &request, &Http::Request::get);
        const Http::Request kept = *place;  // the last holder may let go while it is told
        // Unlisted before the event: a handler may start another request, and the growing vector
        // would invalidate `place`.
        underWay.erase(place);
        request.Completed.RaiseGuarded(request);
    }

    bool IsBusy() const { return !underWay.empty(); }

    static constexpr const char* Connect = "CONNECT";

private:
    friend class FirstUse<HttpClient>;

    HttpClient() {
        ::curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = ::curl_multi_init();
        uploadHeaders = ::curl_slist_append(nullptr, "Content-Type: application/octet-stream");
        // Without this, servers that don't know the question cost a second.
        uploadHeaders = ::curl_slist_append(uploadHeaders, "Expect:");
        Frame::At(Phase::Input).Subscribe([this] { Poll(); }).KeepForever();
    }

    // curl's size argument is always 1, so `count` is in bytes. Taking fewer than offered makes
    // curl report CURLE_WRITE_ERROR, which `Finish` words as too large an answer.
    static std::size_t TakeBytes(const char* bytes, std::size_t, std::size_t count, HttpRequest* request) {
        if (request->body.size() + count > Http::LargestAnswer) return 0;  // ends the transfer
        request->body.append(bytes, count);
        return count;
    }

    void Poll() {
        if (underWay.empty()) return;
        int running = 0;
        ::curl_multi_perform(multi, &running);
        // Comes before the messages, since `Finish` judges by the response code read here. No
        // event is raised in this loop, so the list can't change under it.
        for (const Http::Request& request : underWay) ReadProgress(*request);
        int waiting = 0;
        while (const CURLMsg* message = ::curl_multi_info_read(multi, &waiting))
            if (message->msg == CURLMSG_DONE) Finish(message->easy_handle, message->data.result);
    }

    static void ReadProgress(HttpRequest& request) {
        long code = 0;
        ::curl_easy_getinfo(request.transfer, CURLINFO_RESPONSE_CODE, &code);
        request.responseCode = int(code);
        if (request.upload.empty()) return;
        curl_off_t sent = 0;
        ::curl_easy_getinfo(request.transfer, CURLINFO_SIZE_UPLOAD_T, &sent);
        // 500 of 1000 bytes give 0.5, and all 1000 give 0.999: the full 1 is left to `End`.
        request.uploadProgress = std::min(0.999f, float(double(sent) / double(request.upload.size())));
    }

    void Finish(CURL* transfer, CURLcode code) {
        HttpRequest* request = nullptr;
        ::curl_easy_getinfo(transfer, CURLINFO_PRIVATE, &request);
        // Transfer errors come first: an answer that breaks off after a status of 200 or 404 is a
        // connection error all the same.
        if (code == CURLE_WRITE_ERROR) {
            End(*request, HttpResult::ConnectionError, "the answer is too large");
        } else if (code != CURLE_OK) {
            End(*request, HttpResult::ConnectionError, ::curl_easy_strerror(code));
        } else if (request->responseCode >= 400) {
            End(*request, HttpResult::ProtocolError, "the server answered " + std::to_string(request->responseCode));
        } else {
            End(*request, HttpResult::Success, "");
        }
    }

    CURLM* multi;
    // Shared by the uploads and not copied by curl, so it has to outlive them.
    curl_slist* uploadHeaders;
    std::vector<Http::Request> underWay;
};

void HttpRequest::Abort() {
    if (!IsDone()) HttpClient::Current().End(*this, HttpResult::ConnectionError, "aborted");
}

namespace Http {
namespace {

// Empty means that the system is asked; a set value overrules it.
std::optional<bool>& NetworkSwitch() {
    static std::optional<bool> value;
    return value;
}

}  // namespace

Request Get(std::string address, double timeLimit) {
    return HttpClient::Current().Start("GET", std::move(address), "", timeLimit);
}

Request Put(std::string address, std::string content, double timeLimit) {
    return HttpClient::Current().Start("PUT", std::move(address), std::move(content), timeLimit);
}

Request Delete(std::string address, double timeLimit) {
    return HttpClient::Current().Start("DELETE", std::move(address), "", timeLimit);
}

Request TestConnection(const std::string& hostAndPort, double timeLimit) {
    return HttpClient::Current().Start(HttpClient::Connect, "http://" + hostAndPort, "", timeLimit);
}

bool IsBusy() {
    return HttpClient::Current().IsBusy();
}

bool HasNetwork() {
    if (NetworkSwitch()) return *NetworkSwitch();
    ifaddrs* interfaces = nullptr;
    if (::getifaddrs(&interfaces) != 0) return false;
    bool found = false;
    for (const ifaddrs* place = interfaces; place && !found; place = place->ifa_next) {
        constexpr unsigned Needed = IFF_UP | IFF_RUNNING;
        const bool isInternet =
            place->ifa_addr && (place->ifa_addr->sa_family == AF_INET || place->ifa_addr->sa_family == AF_INET6);
        // Loopback is in the mask but not in the wanted value, so an interface with all three
        // flags fails.
        found = isInternet && (place->ifa_flags & (Needed | IFF_LOOPBACK)) == Needed;
    }
    ::freeifaddrs(interfaces);
    return found;
}

bool HasNetworkTo(std::string_view hostAndPort) {
    const bool isThisMachine = hostAndPort.starts_with("127.") || hostAndPort.starts_with("localhost:");
    // The switch wins even for this machine: set to false, "localhost:80" is out of reach too.
    return NetworkSwitch().value_or(isThisMachine || HasNetwork());
}

void SetHasNetwork(bool value) {
    NetworkSwitch() = value;
}

std::string Escape(std::string_view text) {
    // The sixteen hexadecimal digits must stay in front, because the escapes below index into
    // them: "/" is 0x2F and becomes "%2F". Unsigned characters keep the index within 0 to 15 for
    // bytes above 127.
    constexpr std::string_view Kept = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-._";
    std::string result;
    for (const unsigned char character : text) {
        if (character == ' ') {
            result += '+';
        } else if (Kept.find(char(character)) != std::string_view::npos) {
            result += char(character);
        } else {
            result += '%';
            result += Kept[character >> 4];
            result += Kept[character & 15];
        }
    }
    return result;
}

}  // namespace Http
}  // namespace Engine
