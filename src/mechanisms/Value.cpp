#include "mechanisms/Value.h"

// Compiled once: they are long, and where they are inlined the compiler warns of what can't happen.
Value::Value() = default;
Value::Value(const Value&) = default;
Value::Value(Value&&) noexcept = default;
Value& Value::operator=(const Value&) = default;
Value& Value::operator=(Value&&) noexcept = default;
Value::~Value() = default;
