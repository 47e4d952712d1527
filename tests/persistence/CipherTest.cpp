/*
 * Checks that AesDecrypt undoes AesEncrypt, that bad input ends in a std::runtime_error, and that
 * SaveKey turns a text into the 16 bytes the cipher demands as its key. Encrypted text is Base64
 * of a 16-byte vector followed by the encrypted blocks, and the damaged samples each break one
 * part of that form.
 */
#include "persistence/Cipher.h"

#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>

namespace {

const std::string key = "0123456789abcdef";

// Returns "none" when nothing was thrown, so a missing error shows as a wrong message. Other
// exception types pass through and fail the test.
std::string ErrorOf(const std::function<void()>& operation) {
    try {
        operation();
    } catch (const std::runtime_error& error) {
        return error.what();
    }
    return "none";
}

}

TEST(Cipher, ReadsWhatItWrote) {
    // 15, 16 and 17 lie just below, at and above the block size of 16.
    for (const std::size_t size : {1, 15, 16, 17, 100'000}) {
        const std::string text(size, 'q');
        const std::string first = AesEncrypt(text, key), second = AesEncrypt(text, key);
        EXPECT_NE(first, second) << "the random vector is missing";
        EXPECT_EQ(AesDecrypt(first, key), text);
        EXPECT_EQ(AesDecrypt(second, key), text);
    }
}

TEST(Cipher, ReadsWhatAnotherProgramEncrypted) {
    // A fixed text catches a change made to both directions alike, which the round trip would not
    // notice.
    EXPECT_EQ(AesDecrypt("ZmVkY2JhOTg3NjU0MzIxMLNzWRvLfZu3HXYzpUsfuos=", key), R"({"Diamonds":7})");
}

TEST(Cipher, SaysWhatIsWrong) {
    EXPECT_EQ(ErrorOf([] { AesEncrypt("", key); }), "data cannot be empty");
    EXPECT_EQ(ErrorOf([] { AesDecrypt("", key); }), "data cannot be empty");
    EXPECT_EQ(ErrorOf([] { AesEncrypt("text", ""); }), "key must be length of 16");
    EXPECT_EQ(ErrorOf([] { AesDecrypt("text", key + "0"); }), "key must be length of 16");

    // Four letters make one block, so with the vector there are 32 bytes, or 44 characters of
    // Base64. The cut to 40 characters below leaves 30 bytes: the vector and 14 more.
    const std::string good = AesEncrypt("text", key);
    const std::string damaged[] = {
        "no Base64!",
        good.substr(1),
        good + "\n",
        good.substr(0, 8) + "====" + good.substr(12),
        "Zm9v",                                         // too short for a vector
        "ZmVkY2JhOTg3NjU0MzIxMA==",                     // nothing but the vector
        good.substr(0, 40),                             // no whole block
        "ZmVkY2JhOTg3NjU0MzIxMHiBZJeFbFctlR6hM/61/FI=", // wrong padding
    };
    for (const std::string& text : damaged)
        EXPECT_THROW(AesDecrypt(text, key), std::runtime_error) << text;
}

// Cloud copies are read on other devices: these bytes must never change.
TEST(Cipher, KeyFollowsFromTheText) {
    EXPECT_EQ(SaveKey("SixteenLetterKey"), "\xe8\x05\x9b\xa0\x8b\x90\x84\x67\x22\x19\xed\x83\xf7\x33\x9f\x5d");
    EXPECT_EQ(SaveKey("Größe 🚀"), "\x24\x3e\xc6\x59\x80\xb8\xe3\x64\xfb\x47\xc9\x92\xcd\x62\x09\x37");
    // The literal is split because "e" is a hex digit and would be read as part of the escape
    // \xdf.
    EXPECT_EQ(SaveKey("Gr\xf6\xdf"
                      "e"),
              SaveKey("Größe")); // no UTF-8
    // A stray byte, a cut sequence, an encoded surrogate and an overlong form must still give a
    // key of full length.
    for (const char* broken : {"\xff", "cut \xf0\x9f", "\xed\xa0\x80", "\xc0\x80"})
        EXPECT_EQ(SaveKey(broken).size(), 16u);
}
