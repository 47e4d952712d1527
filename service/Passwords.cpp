#include "Passwords.h"

#include "Asking.h"

#include <sodium.h>

#include <semaphore>
#include <stdexcept>

namespace {

const bool ready = sodium_init() >= 0;

// Each hash takes 64 MB and a twentieth of a second of a processor. A few are made at once, and those who wait for it leave the
// service enough threads for all others. New passwords wait apart, so that a flood of new accounts stops no login.
std::counting_semaphore<> newOnes(8), checks(24), hashing(4);

class Turn {
public:
    explicit Turn(std::counting_semaphore<>& room) : room(room) {
        Need(room.try_acquire(), "too many requests", 429);
        hashing.acquire();
    }
    ~Turn() {
        hashing.release();
        room.release();
    }

private:
    std::counting_semaphore<>& room;
};

template <std::size_t size>
std::string Hex(const unsigned char (&bytes)[size]) {
    char text[2 * size + 1];
    return sodium_bin2hex(text, sizeof text, bytes, size);
}

}

std::string PasswordHash(const std::string& password) {
    const Turn turn(newOnes);
    char hash[crypto_pwhash_STRBYTES];
    if (!ready || crypto_pwhash_argon2id_str(hash, password.data(), password.size(), crypto_pwhash_argon2id_OPSLIMIT_INTERACTIVE,
                                             crypto_pwhash_argon2id_MEMLIMIT_INTERACTIVE) != 0)
        throw std::runtime_error("no memory to hash a password");
    return hash;
}

bool PasswordIs(const std::string& password, const std::string& hash) {
    const Turn turn(checks);
    return crypto_pwhash_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}

std::string NewToken() {
    unsigned char bytes[32];
    randombytes_buf(bytes, sizeof bytes);
    return Hex(bytes);
}

std::string TokenHash(const std::string& token) {
    unsigned char hash[crypto_generichash_BYTES];
    crypto_generichash(hash, sizeof hash, reinterpret_cast<const unsigned char*>(token.data()), token.size(), nullptr, 0);
    return Hex(hash);
}
