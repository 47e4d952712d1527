#pragma once

#include <string>

std::string PasswordHash(const std::string& password);
bool PasswordIs(const std::string& password, const std::string& hash);

// What only its holder can know, and what of it is kept: a copy of the database opens no session.
std::string NewToken();
std::string TokenHash(const std::string& token);
