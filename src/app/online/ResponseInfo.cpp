/*
 * Turns the text of an answer into the fields of ServerAnswer and tells through Content how far it
 * got. ResponseInfo::TryParse hands Read a blank T and keeps it only for Content::Whole, so a
 * value that was filled halfway never gets out.
 */
#include "app/online/ResponseInfo.h"

#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/types/Json.h"

namespace Vrumble {
namespace {

std::string TextOf(const JsonValue& record, const char* member) {
    const auto found = record.find(member);
    if (found == record.end() || found->is_null()) return "";
    // A value that isn't text is kept as its JSON, so a code of 404 becomes "404".
    return found->is_string() ? found->get<std::string>() : found->dump();
}

}  // namespace

bool ServerAnswer::IsException() const {
    return errorType.find("exception") != std::string::npos || IsLeagueNotFound();
}

ServerAnswer::Content ServerAnswer::Read(const std::string& data, const TypeInfo& type, void* response) {
    originResponse = data;
    JsonValue record;
    try {
        record = ParseJson(originResponse);
    } catch (const DataError&) {
    }
    // A failed parse leaves the record null, so broken text ends here just as an array or a bare
    // number does.
    if (!record.is_object()) return Content::NoRecord;
    status = TextOf(record, "status");
    errorType = TextOf(record, "errorType");
    respCode = TextOf(record, "respCode");
    isFromServer = !status.empty();

    const auto content = record.find("response");
    if (content == record.end() || content->is_null()) return Content::NoResponse;
    try {
        PlainJson::ReadValue(*content, type, response);
        return Content::Whole;
    } catch (const DataError&) {
        return Content::NoResponse;
    }
}

}  // namespace Vrumble
