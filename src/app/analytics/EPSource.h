#pragma once

#include "app/analytics/EventParams.h"

namespace Vrumble {

/// A category of events, which are all named after it.
class EPSource {
public:
    constexpr explicit EPSource(const char* name) : name(name) {}

    std::string Name() const { return name; }
    EventParams CREATE() const { return EventParams(name); }
    /// "SESSION_FIRST" for the type "FIRST".
    EventParams CREATE(const std::string& type) const { return std::move(CREATE().Type(type)); }
    EventParams operator()(const std::string& type) const { return CREATE(type); }

private:
    const char* name;
};

}  // namespace Vrumble
