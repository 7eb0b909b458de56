#include "core/web/UrlBuilder.h"

#include "core/web/Encrypter.h"
#include "engine/platform/Http.h"

namespace Vrumble {

std::string ArgsToURLPart(const UrlArguments& arguments) {
    std::string result;
    for (const auto& [name, value] : arguments) {
        if (!result.empty()) result += '&';
        result += Http::Escape(name) + '=' + Http::Escape(value);
    }
    return result;
}

std::string MaskHash(std::string url) {
    constexpr std::string_view Name = "hash=";
    for (std::size_t place = url.find(Name); place != std::string::npos; place = url.find(Name, place)) {
        place += Name.size();
        url.replace(place, std::min(url.find('&', place), url.size()) - place, "***");
    }
    return url;
}

UrlBuilder& UrlBuilder::AddParameter(const std::string& name, const std::string& value) {
    signedValues += value;
    return AddUnsignedParameter(name, value);
}

UrlBuilder& UrlBuilder::AddUnsignedParameter(const std::string& name, const std::string& value) {
    parameters.emplace_back(name, value);
    return *this;
}

std::string UrlBuilder::ToUrl() const {
    UrlArguments all = parameters;
    all.emplace_back("hash", Encrypter::ComputeMD5WithSecretKey(signedValues));
    return urlPath + '?' + ArgsToURLPart(all);
}

}  // namespace Vrumble
