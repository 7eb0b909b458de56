#include "core/web/Encrypter.h"

#include <openssl/evp.h>

#include "engine/base/Error.h"
#include "engine/base/Utf8.h"
#include "engine/platform/PrivateSettings.h"

namespace Vrumble {

std::string Encrypter::ComputeMD5Bytes(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    if (::EVP_Digest(bytes.data(), bytes.size(), digest, &length, ::EVP_md5(), nullptr) != 1)
        throw NotSupportedError("this machine refuses MD5");
    constexpr char Digits[] = "0123456789abcdef";
    std::string result;
    for (unsigned i = 0; i < length; ++i) {
        result += Digits[digest[i] >> 4];
        result += Digits[digest[i] & 15];
    }
    return result;
}

std::string Encrypter::ComputeMD5(std::string_view text) {
    std::string ascii;
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        ascii += character < 0x80 ? std::string(1, char(character)) : character < 0x10000 ? "?" : "??";
    }
    return ComputeMD5Bytes(ascii);
}

std::string Encrypter::ComputeMD5WithSecretKey(std::string_view text) {
    return ComputeMD5(PrivateSettings::Get("RequestSalt").Reveal() + std::string(text));
}

}  // namespace Vrumble
