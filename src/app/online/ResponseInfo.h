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
    /// Reads the answer, and what was asked for into `response`. Returns whether there was any.
    bool Read(const HttpRequest& request, const TypeInfo& type, void* response);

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
        ResponseInfo result;
        T value{};
        if (result.Read(request, TypeOf<T>(), &value)) result.response = std::move(value);
        return result;
    }
};

}  // namespace Vrumble
