#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Names and values of an address, in order.
using UrlArguments = std::vector<std::pair<std::string, std::string>>;

/// "name=value&name=value", escaped.
std::string ArgsToURLPart(const UrlArguments& arguments);

/// Hides the signature, so that the address can be shown and logged.
std::string MaskHash(std::string url);

struct UrlParameter {
    std::string name;
    std::string value;
    bool isHashable = false;  ///< the signature covers the value

    static UrlParameter Create(std::string name, std::string value) { return {std::move(name), std::move(value)}; }
    static UrlParameter CreateHashable(std::string name, std::string value) {
        return {std::move(name), std::move(value), true};
    }
    std::string ToUrlPart() const { return ArgsToURLPart({{name, value}}); }
};

/// An address with a signature at its end.
class UrlBuilder {
public:
    explicit UrlBuilder(std::string urlPath, std::vector<UrlParameter> parameters = {})
        : urlPath(std::move(urlPath)), parameters(std::move(parameters)) {}
    static UrlBuilder CreateWithHashableParams(std::string url, const UrlArguments& hashables) {
        return std::move(UrlBuilder(std::move(url)).AddParameters(hashables));
    }

    /// The signature covers the values in the order they were added.
    UrlBuilder& AddParameter(std::string name, std::string value);
    UrlBuilder& AddParameter_NonHashashable(std::string name, std::string value);
    UrlBuilder& AddParameter(UrlParameter parameter);
    /// Adds arguments that the signature covers.
    UrlBuilder& AddParameters(const UrlArguments& hashables);

    std::string ToUrl() const;
    /// The address without a signature.
    std::string ToUrl_IgnoreHashables() const { return CombineUrl(urlPath, parameters); }
    static std::string CombineUrl(const std::string& urlPath, const std::vector<UrlParameter>& parameters);

private:
    std::string urlPath;
    std::vector<UrlParameter> parameters;
};

}  // namespace Vrumble
