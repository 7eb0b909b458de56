/*
 * Checks that request addresses are signed with a salted digest and that encrypted texts can be
 * read back. The salt and the keys come from private-settings.txt in the settings folder, so that
 * file is written before UrlBuilder or Encrypter is used.
 */
#include <gmock/gmock.h>

#include "core/web/Encrypter.h"
#include "core/web/UrlBuilder.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"

using namespace Vrumble;

namespace {

class SignedAddressTest : public testing::Test {
protected:
    SignedAddressTest() {
        Files::Write(Files::SettingsFolder() / "private-settings.txt", "RequestSalt = 0123456789abcdefghij\n");
    }
};

TEST_F(SignedAddressTest, EndsInTheDigestOfSaltAndValues) {
    UrlBuilder builder("http://host/getremoteconfig");
    builder.AddParameter("branch", "1").AddParameter_NonHashashable("who", "Анна & Co").AddParameter("lastupdate", "1");
    // Parameters keep the order in which they were added, and the hash follows them. Values are
    // encoded on the way: a space becomes a plus sign and `&` becomes %26, so it can't split the
    // query.
    EXPECT_EQ(builder.ToUrl(),
              "http://host/getremoteconfig?branch=1&who=%D0%90%D0%BD%D0%BD%D0%B0+%26+Co&lastupdate=1"
              "&hash=1759e8db66275ac0e7f4485d49b161af");
    EXPECT_EQ(MaskHash("http://host/a?hash=12ab&b=1&hash=34"), "http://host/a?hash=***&b=1&hash=***");
}

TEST_F(SignedAddressTest, SignsCharactersOutsideAsciiAsQuestionMarks) {
    // The car takes two UTF-16 units and so gives two question marks, while each Cyrillic letter
    // gives one.
    EXPECT_EQ(Encrypter::ComputeMD5WithSecretKey("Аня 🚗"), Encrypter::ComputeMD5WithSecretKey("??? ??"));
    EXPECT_NE(Encrypter::ComputeMD5WithSecretKey("Аня"), Encrypter::ComputeMD5WithSecretKey("??"));
}

TEST(Encrypter, GivesBackWhatItHasEncrypted) {
    Files::Write(Files::SettingsFolder() / "private-settings.txt",
                 "TextKey = 01234567890123456789012345678901\nTextKeyStart = 0123456789012345\n");
    EXPECT_EQ(Encrypter::Encrypt("Аня 🚗"), "r8ZDlmDoBg6IwhL0Sw30wQ==");
    EXPECT_EQ(Encrypter::Decrypt(Encrypter::Encrypt("Аня 🚗")), "Аня 🚗");
    EXPECT_EQ(Encrypter::Decrypt(Encrypter::Encrypt("")), "");
    // Malformed input and well-formed input that doesn't decrypt end in the same exception type,
    // so callers need to catch just one.
    for (const char* broken : {"AAAA", "?", "AAAAAAAAAAAAAAAAAAAAAA=="})
        EXPECT_THROW(Encrypter::Decrypt(broken), ArgumentError);
}

}  // namespace
