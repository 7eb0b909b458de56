#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/events/Event.h"
#include "engine/types/Reflect.h"

namespace Engine {

enum class HttpResult {
    InProgress,
    Success,
    ConnectionError,  ///< no answer, or not a whole one: no network, no such host, out of time, aborted
    ProtocolError,    ///< the server answered with a status of 400 or more
};
ENUM_NAMES(HttpResult, InProgress, Success, ConnectionError, ProtocolError)

/// A request under way. It goes on when nobody holds it, and moves only between frames.
class HttpRequest {
public:
    const std::string& Method() const { return method; }
    const std::string& Address() const { return address; }

    HttpResult Result() const { return result; }
    bool IsDone() const { return result != HttpResult::InProgress; }
    bool HasNetworkError() const { return result == HttpResult::ConnectionError; }
    bool HasHttpError() const { return result == HttpResult::ProtocolError; }
    /// What went wrong, without the address; "" when nothing did.
    const std::string& ErrorText() const { return errorText; }

    /// The server's status, 0 as long as there is none.
    int ResponseCode() const { return responseCode; }
    /// The answer's bytes, which are its text when it is one. Grows while they come in.
    const std::string& Body() const { return body; }
    /// The uploaded part, from 0 to 1; 1 only when the request is done.
    float UploadProgress() const { return uploadProgress; }

    /// Ends it at once as a connection error. Harmless when it is done.
    void Abort();

    /// Raised once, when the request is done.
    Event<HttpRequest&> Completed;

private:
    friend class HttpClient;

    std::string method;
    std::string address;
    std::string upload;
    std::string body;
    std::string errorText;
    HttpResult result = HttpResult::InProgress;
    int responseCode = 0;
    float uploadProgress = 0;
    void* transfer = nullptr;  ///< the library's handle, while the request is under way
};

/// Requests over HTTP and HTTPS. They begin at once, check the server's certificate and follow redirections.
namespace Http {

using Request = std::shared_ptr<HttpRequest>;

/// Seconds after which a request that isn't done has failed.
constexpr double TimeLimit = 60;
/// Bytes from which on an answer is given up as a connection error.
constexpr std::size_t LargestAnswer = 32 << 20;

Request Get(std::string address, double timeLimit = TimeLimit);
/// Sends the bytes as they are.
Request Put(std::string address, std::string content, double timeLimit = TimeLimit);
Request Delete(std::string address, double timeLimit = TimeLimit);
/// Only finds out whether somebody accepts connections at "host:port".
Request TestConnection(const std::string& hostAndPort, double timeLimit = TimeLimit);

/// Whether any request is under way.
bool IsBusy();

/// Whether the device has a network at all, apart from itself. Says nothing about who can be reached.
bool HasNetwork();
/// Whether there is one that could lead to "host:port". This machine needs none to reach itself.
bool HasNetworkTo(std::string_view hostAndPort);
/// Tests switch the network off, and on.
void SetHasNetwork(bool value);

/// Escapes names and values in an address, as forms do it: a space becomes "+".
std::string Escape(std::string_view text);

}  // namespace Http
}  // namespace Engine
