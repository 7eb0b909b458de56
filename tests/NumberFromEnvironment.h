#pragma once

#include <cstdlib>
#include <string>

/// How who runs a long test or a benchmark chooses another run. A value that is no number ends it.
inline int NumberFromEnvironment(const char* variable, int usual) {
    const char* value = std::getenv(variable);
    return value ? std::stoi(value) : usual;
}
