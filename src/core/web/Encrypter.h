#pragma once

#include <string>
#include <string_view>

#include "core/Vrumble.h"

namespace Vrumble {

/// Digests that show the server a request is the game's own: 32 lowercase hexadecimal digits. And a cipher for texts.
class Encrypter {
public:
    /// The digest of raw bytes.
    static std::string ComputeMD5Bytes(std::string_view bytes);
    /// The digest of a text in ASCII; every other character counts as "?", and as two where UTF-16 needs two units.
    static std::string ComputeMD5(std::string_view text);
    /// The signature of a request: its signed values, joined, behind the salt that only the server has, too.
    static std::string ComputeMD5WithSecretKey(std::string_view text);

    /// Encrypts with the device's own key, in Base64. "" stays "", here and back.
    static std::string Encrypt(std::string_view text);
    /// Raises ArgumentError for what wasn't encrypted with that key.
    static std::string Decrypt(std::string_view text);
};

}  // namespace Vrumble
