#pragma once
// Small readers and writers between texts and other values: truth values, colours, hashes and Roman numerals.

#include "engine/Engine.h"

namespace Qorv {

// In any case: "1", "true", "t", "yes", "y" and "on"; "0", "false", "f", "no", "n", "off" and the empty text.
namespace BooleanHelper {

bool TryParseBoolean(std::string_view text, bool& result);
// Throws a FormatException.
bool ToBoolean(std::string_view text);

} // namespace BooleanHelper

namespace ColorHelper {

// RRGGBB or RRGGBBAA; every "#" is passed over. Throws for a text that is too short or not hexadecimal.
Color ConvertStringToColor(std::string_view hex);

} // namespace ColorHelper

namespace HashHelper {

// The same in every run and on every device.
int GetDeterministicHashCode(std::string_view text);

} // namespace HashHelper

namespace RomanNumberConverter {

// Empty below 1.
std::string ToRoman(int number);
// Throws a KeyNotFoundException for anything but the seven capitals.
int FromRoman(std::string_view roman);

} // namespace RomanNumberConverter

} // namespace Qorv
