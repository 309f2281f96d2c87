#include "framework/utils/text/StringHelper.h"

#include "engine/Engine.h"
#include "engine/base/Strings.h"
#include "engine/base/Unicode.h"
#include "engine/device/Crypto.h"
#include "engine/device/Encoding.h"

namespace Qorv::StringHelper {
namespace {

bool IsDigit(char character) {
    return character >= '0' && character <= '9';
}

// Takes the digits, or all that are none, off the front.
std::string_view TakeChunk(std::string_view& text) {
    const auto end = std::ranges::find(text, !IsDigit(text.front()), IsDigit);
    const std::string_view chunk(text.begin(), end);
    text.remove_prefix(chunk.size());
    return chunk;
}

// Works on the digits, since a run may be longer than any integer.
int CompareNumbers(std::string_view x, std::string_view y) {
    const int width = static_cast<int>(std::max(x.size(), y.size()));
    return Strings::PadLeft(x, width, '0').compare(Strings::PadLeft(y, width, '0'));
}

} // namespace

std::string GetGloballyUniqueID(int length) {
    if (length < 0 || length > 22)
        throw ArgumentOutOfRangeException(Format("Max Guid length is 22! Entered: {0}", length));
    std::string id;
    while (std::ssize(id) < length) {
        id = Encoding::ToBase64(Crypto::RandomBytes(16));
        std::erase_if(id, [](char character) { return character == '=' || character == '+' || character == '/'; });
    }
    return id.substr(0, length);
}

std::string AddLeadingChars(std::string_view text, char filler, int length) {
    return Strings::PadLeft(text, length, filler);
}

std::string GetOrdinalSuffix(int number) {
    if (number < 1) return {};
    if (number % 100 / 10 == 1) return "th";
    switch (number % 10) {
    case 1: return "st";
    case 2: return "nd";
    case 3: return "rd";
    default: return "th";
    }
}

int AlphanumComparatorFast::Compare(std::string_view x, std::string_view y) {
    const int lengthDifference = Unicode::Utf16Length(x) - Unicode::Utf16Length(y);
    while (!x.empty() && !y.empty()) {
        const auto left = TakeChunk(x), right = TakeChunk(y);
        const bool areNumbers = IsDigit(left.front()) && IsDigit(right.front());
        if (const int order = areNumbers ? CompareNumbers(left, right) : Strings::CompareAlphabetically(left, right))
            return order;
    }
    return lengthDifference;
}

} // namespace Qorv::StringHelper
