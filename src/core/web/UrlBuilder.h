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

/// For people and logs: what makes an address valid is not for them.
std::string MaskHash(std::string url);

/// An address with a signature at its end.
class UrlBuilder {
public:
    explicit UrlBuilder(std::string urlPath) : urlPath(std::move(urlPath)) {}

    /// The signature covers the values in the order they were added.
    UrlBuilder& AddParameter(const std::string& name, const std::string& value);
    UrlBuilder& AddUnsignedParameter(const std::string& name, const std::string& value);

    std::string ToUrl() const;

private:
    std::string urlPath;
    UrlArguments parameters;
    std::string signedValues;
};

}  // namespace Vrumble
