#include "app/online/ResponseInfo.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/types/Json.h"

namespace Vrumble {
namespace {

std::string TextOf(const JsonValue& record, const char* member) {
    const auto found = record.find(member);
    if (found == record.end() || found->is_null()) return "";
    return found->is_string() ? found->get<std::string>() : found->dump();
}

}  // namespace

bool ServerAnswer::IsException() const {
    return errorType.find("exception") != std::string::npos || IsLeagueNotFound();
}

bool ServerAnswer::Read(const HttpRequest& request, const TypeInfo& type, void* response) {
    originResponse = request.Body();
    JsonValue record;
    try {
        record = ParseJson(originResponse);
    } catch (const DataError&) {
    }
    if (!record.is_object()) {
        status = "error";
        respCode = originResponse;
        return false;
    }
    status = TextOf(record, "status");
    errorType = TextOf(record, "errorType");
    respCode = TextOf(record, "respCode");
    isFromServer = !status.empty();

    const auto content = record.find("response");
    if (content == record.end() || content->is_null()) return false;
    try {
        PlainJson::ReadValue(*content, type, response);
        return true;
    } catch (const DataError&) {
        return false;
    }
}

}  // namespace Vrumble
