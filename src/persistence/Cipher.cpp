#include "persistence/Cipher.h"

#include <filesystem>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <random>
#include <stdexcept>

namespace {

constexpr std::size_t keySize = 16, vectorSize = 16, blockSize = 16;

unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}
const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

void Check(bool good, const char* error) {
    if (!good)
        throw std::runtime_error(error);
}

std::string Encode(std::string_view data) {
    std::string text(data.size() / 3 * 4 + 5, '\0');
    text.resize(static_cast<std::size_t>(EVP_EncodeBlock(Bytes(text), Bytes(data), static_cast<int>(data.size()))));
    return text;
}

std::string Decode(std::string_view text) {
    std::string data(text.size() / 4 * 3 + 3, '\0');
    const int size = EVP_DecodeBlock(Bytes(data), Bytes(text), static_cast<int>(text.size()));
    const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    data.resize(size < 3 ? 0 : static_cast<std::size_t>(size) - padding);
    // OpenSSL overlooks blanks and misplaced signs.
    Check(Encode(data) == text, "the save is not valid Base64");
    return data;
}

enum Direction { Decrypt, Encrypt };

std::string Run(Direction direction, std::string_view data, std::string_view key, std::string_view vector) {
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    std::string result(data.size() + blockSize, '\0');
    int size = 0, rest = 0;
    Check(EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, Bytes(key), Bytes(vector), direction) &&
              EVP_CipherUpdate(cipher.get(), Bytes(result), &size, Bytes(data), static_cast<int>(data.size())) &&
              EVP_CipherFinal_ex(cipher.get(), Bytes(result) + size, &rest),
          direction == Encrypt ? "the save can't be encrypted" : "the save is damaged or has another key");
    result.resize(static_cast<std::size_t>(size + rest));
    return result;
}

void CheckInput(std::string_view data, std::string_view key) {
    Check(!data.empty(), "data cannot be empty");
    Check(key.size() == keySize, "key must be length of 16");
}

// A text that is no UTF-8 is taken for Latin-1, as an old editor would have written it.
std::u16string Letters(std::string_view text) {
    try {
        return std::filesystem::path(text).u16string(); // for its conversion from UTF-8
    } catch (const std::filesystem::filesystem_error&) {
        return {Bytes(text), Bytes(text) + text.size()};
    }
}

}

std::string AesEncrypt(std::string_view text, std::string_view key) {
    CheckInput(text, key);
    std::string vector(vectorSize, '\0');
    Check(RAND_bytes(Bytes(vector), vectorSize) == 1, "no random numbers for the save");
    return Encode(vector + Run(Encrypt, text, key, vector));
}

std::string AesDecrypt(std::string_view text, std::string_view key) {
    CheckInput(text, key);
    const std::string data = Decode(text);
    Check(data.size() >= vectorSize, "the save is too short");
    return Run(Decrypt, std::string_view(data).substr(vectorSize), key, data);
}

std::string SaveKey(std::string_view keyText) {
    std::mt19937::result_type seed = 0;
    for (const char16_t unit : Letters(keyText))
        seed += unit;
    std::mt19937 generator(seed);
    std::string key(keySize, '\0');
    for (char& byte : key)
        byte = static_cast<char>(generator() & 0xff);
    return key;
}
