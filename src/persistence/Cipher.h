#pragma once

#include <string>
#include <string_view>

// Save files are encrypted: AES-128 in CBC mode, the random vector in front, all of it as Base64. Both throw
// std::runtime_error when they can't do it.
std::string AesEncrypt(std::string_view text, std::string_view key);
std::string AesDecrypt(std::string_view text, std::string_view key);

// The 16 bytes that follow from a text, the same on every device: a cloud copy is read on another one.
std::string SaveKey(std::string_view keyText);
