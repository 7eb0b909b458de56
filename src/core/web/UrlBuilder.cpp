/*
 * Builds addresses from a path and escaped arguments, and signs them. Parameters gather in the
 * order of the calls; `ToUrl` joins the values marked hashable, has `Encrypter` make the signature
 * and puts it last. Only the bare values are signed, before escaping and without names or
 * separators, so another order gives another signature.
 */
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
    // Covers each value up to the next "&" or the end: "a=1&hash=abc&b=2" becomes
    // "a=1&hash=***&b=2". The search goes on behind the name, so it can't find the same place
    // twice.
    for (std::size_t place = url.find(Name); place != std::string::npos; place = url.find(Name, place)) {
        place += Name.size();
        url.replace(place, std::min(url.find('&', place), url.size()) - place, "***");
    }
    return url;
}

UrlBuilder& UrlBuilder::AddParameter(std::string name, std::string value) {
    return AddParameter(UrlParameter::CreateHashable(std::move(name), std::move(value)));
}

UrlBuilder& UrlBuilder::AddParameter_NonHashashable(std::string name, std::string value) {
    return AddParameter(UrlParameter::Create(std::move(name), std::move(value)));
}

UrlBuilder& UrlBuilder::AddParameter(UrlParameter parameter) {
    parameters.push_back(std::move(parameter));
    return *this;
}

UrlBuilder& UrlBuilder::AddParameters(const UrlArguments& hashables) {
    for (const auto& [name, value] : hashables) AddParameter(name, value);
    return *this;
}

std::string UrlBuilder::ToUrl() const {
    std::string signedValues;
    for (const UrlParameter& parameter : parameters)
        if (parameter.isHashable) signedValues += parameter.value;
    // The signature goes into a copy, so the builder itself stays unsigned and can take more
    // parameters or be asked again.
    UrlBuilder whole = *this;
    whole.AddParameter_NonHashashable("hash", Encrypter::ComputeMD5WithSecretKey(signedValues));
    return whole.ToUrl_IgnoreHashables();
}

std::string UrlBuilder::CombineUrl(const std::string& urlPath, const std::vector<UrlParameter>& parameters) {
    UrlArguments arguments;
    for (const UrlParameter& parameter : parameters) arguments.emplace_back(parameter.name, parameter.value);
    // The "?" is there even when no parameters follow.
    return urlPath + '?' + ArgsToURLPart(arguments);
}

}  // namespace Vrumble
