#pragma once

#include <string>
#include <utility>

#include "core/Vrumble.h"

namespace Vrumble {

/// The key of a remote setting, and the ending that makes it the name of an entry in a bundle.
struct KeyConverter {
    std::string key;
    std::string token;

    static KeyConverter FromKey(std::string key, std::string token) { return {std::move(key), std::move(token)}; }
    static KeyConverter FromEntry(const std::string& entryName, const std::string& token) {
        return {ExtractKey(entryName, token), token};
    }
    /// A name without that ending is its own key.
    static std::string ExtractKey(const std::string& entryName, const std::string& token) {
        return entryName.substr(0, entryName.size() - (entryName.ends_with(token) ? token.size() : 0));
    }

    std::string EntryName() const { return key + token; }
};

}  // namespace Vrumble
