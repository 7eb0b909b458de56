#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/platform/Http.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What every answer of the game server says, whatever was asked.
class ServerAnswer {
public:
    /// "success" or "error".
    std::string status;
    std::string errorType;
    /// The server's own code for what happened.
    std::string respCode;
    /// The answer as it came.
    std::string originResponse;

    // An answer without a status is neither of both.

    bool IsSuccess() const { return status.find("success") != std::string::npos; }
    bool IsError() const { return status.find("error") != std::string::npos; }
    /// The server failed, or doesn't know the league.
    bool IsException() const;
    bool IsLeagueNotFound() const { return errorType.find("leaguenotfound") != std::string::npos; }

    /// False for the login page of a hotel's network, and whatever else answers in the server's place. Such an answer
    /// is an error.
    bool IsFromServer() const { return isFromServer; }

protected:
    enum class Content { NoRecord, NoResponse, Whole };

    /// Reads the answer, and what was asked for into `response`.
    Content Read(const std::string& data, const TypeInfo& type, void* response);

private:
    bool isFromServer = false;
};

/// The game server's answer to a request for a T.
template <class T>
class ResponseInfo : public ServerAnswer {
public:
    /// Nothing unless the server sent one that fits.
    std::optional<T> response;

    static ResponseInfo ParseOrCreate(const HttpRequest& request) {
        ResponseInfo info;
        return TryParse(request.Body(), info) ? info : Create(request);
    }
    /// False for what is no JSON object.
    static bool TryParse(const std::string& data, ResponseInfo& info) {
        info = {};
        T value{};
        const Content content = info.Read(data, TypeOf<T>(), &value);
        if (content == Content::Whole) info.response = std::move(value);
        return content != Content::NoRecord;
    }
    /// Makes the answer to a request that the server hasn't answered: an error, however the transfer went.
    static ResponseInfo Create(const HttpRequest& request) {
        ResponseInfo info;
        info.status = "error";
        info.respCode = info.originResponse = request.Body();
        return info;
    }
};

}  // namespace Vrumble
