/*
 * Makes hexadecimal MD5 digests, and encrypts texts to Base64 and back. `ComputeMD5WithSecretKey`
 * puts the salt before the text, `ComputeMD5` reduces both to ASCII and `ComputeMD5Bytes` does the
 * hashing. `Encrypt` turns a text into UTF-16, sends it through `Cipher` and writes Base64;
 * `Decrypt` takes the same steps backwards. Key and start block are read from the private settings
 * at each call, so a text can be read back only while both stay the same.
 */
#include "core/web/Encrypter.h"

#include <openssl/evp.h>

#include <algorithm>
#include <cstdint>
#include <memory>

#include "engine/base/Error.h"
#include "engine/base/Utf8.h"
#include "engine/platform/PrivateSettings.h"

namespace Vrumble {
namespace {

const unsigned char* Bytes(const std::string& text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

/// The lower byte of each unit comes first.
std::string ToUtf16(std::string_view text) {
    std::string bytes;
    const auto append = [&](char32_t unit) {
        bytes += char(unit & 0xFF);
        bytes += char(unit >> 8);
    };
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        // 0xD7C0 is 0xD800 less 0x40, which takes the 0x10000 off in the same addition. U+1F600
        // gives 0xD7C0 + 0x7D = 0xD83D, then 0xDC00 | 0x200 = 0xDE00.
        if (character >= 0x10000) append(0xD7C0 + (character >> 10));
        append(character < 0x10000 ? character : 0xDC00 | (character & 0x3FF));
    }
    return bytes;
}

std::string FromUtf16(std::string_view bytes) {
    std::string text;
    char32_t high = 0;
    for (std::size_t i = 0; i + 1 < bytes.size(); i += 2) {
        // Without the casts a byte above 0x7F could turn negative and spoil the upper bits.
        const char32_t unit = std::uint8_t(bytes[i]) | std::uint8_t(bytes[i + 1]) << 8;
        // A first half, 0xD800 to 0xDBFF, writes nothing yet and waits for the next unit. 0xD83D
        // and 0xDE00 then give (0x7D << 10) + 0x200 = 0x1F600.
        if (unit >> 10 == 0xD800 >> 10) {
            high = unit;
        } else {
            AppendCharacter(text, high ? ((high - 0xD7C0) << 10) + (unit & 0x3FF) : unit);
            high = 0;
        }
    }
    return text;
}

/// AES-256, each block chained to the one before.
std::string Cipher(const std::string& input, bool encrypts) {
    constexpr std::size_t KeySize = 32, BlockSize = 16;
    const std::string key = PrivateSettings::Get("TextKey").Reveal();
    const std::string start = PrivateSettings::Get("TextKeyStart").Reveal();
    // OpenSSL gets bare pointers and reads 32 and 16 bytes from them, so the sizes must be checked
    // before the call.
    if (key.size() != KeySize || start.size() != BlockSize) throw ArgumentError("the key for texts has a wrong length");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&::EVP_CIPHER_CTX_free)> cipher(::EVP_CIPHER_CTX_new(),
                                                                                   &::EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so one spare block is enough: 32 bytes of input become 48.
    std::string result(input.size() + BlockSize, '\0');
    int length = 0, rest = 0;
    // The three calls must run in this order, and the last one writes behind the `length` bytes of
    // the second. When decrypting, it also checks the padding, which is where a wrong key usually
    // shows.
    if (!::EVP_CipherInit_ex(cipher.get(), ::EVP_aes_256_cbc(), nullptr, Bytes(key), Bytes(start), encrypts) ||
        !::EVP_CipherUpdate(cipher.get(), Bytes(result), &length, Bytes(input), int(input.size())) ||
        !::EVP_CipherFinal_ex(cipher.get(), Bytes(result) + length, &rest))
        throw ArgumentError("Invalid input data");
    result.resize(std::size_t(length + rest));
    return result;
}

}  // namespace

std::string Encrypter::ComputeMD5Bytes(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    if (::EVP_Digest(bytes.data(), bytes.size(), digest, &length, ::EVP_md5(), nullptr) != 1)
        throw NotSupportedError("this machine refuses MD5");
    constexpr char Digits[] = "0123456789abcdef";
    std::string result;
    for (unsigned i = 0; i < length; ++i) {
        // The upper half of the byte goes first: 0xAF becomes "af".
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

std::string Encrypter::Encrypt(std::string_view text) {
    if (text.empty()) return "";
    const std::string secret = Cipher(ToUtf16(text), true);
    // Four characters for every three bytes begun: 16 bytes need 18 / 3 * 4 = 24.
    std::string result((secret.size() + 2) / 3 * 4 + 1, '\0');  // one more for the end that it writes
    result.resize(std::size_t(::EVP_EncodeBlock(Bytes(result), Bytes(secret), int(secret.size()))));
    return result;
}

std::string Encrypter::Decrypt(std::string_view text) {
    if (text.empty()) return "";
    const std::string encoded(text);
    std::string secret(encoded.size() / 4 * 3 + 3, '\0');
    const int length = ::EVP_DecodeBlock(Bytes(secret), Bytes(encoded), int(encoded.size()));
    // The decoder counts each "=" as a zero byte: 24 characters that end in "==" give 18, of which
    // 16 are real. On failure it returns -1, which is below any count and so raises the error.
    const auto padding = std::ranges::count(encoded, '=');
    if (length < padding) throw ArgumentError("Invalid input data");
    secret.resize(std::size_t(length - padding));
    return FromUtf16(Cipher(secret, false));
}

}  // namespace Vrumble
