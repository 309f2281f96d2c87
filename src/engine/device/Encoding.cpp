/*
 * Turns bytes into text and back, and packs and unpacks them with zlib. The Base64 functions
 * collect bits in a number and take them out in groups of six or eight; the URL variant only
 * translates its text for FromBase64. Malformed text throws a FormatException, damaged or
 * oversized compressed data an InvalidDataException.
 */
#include "engine/device/Encoding.h"

#include "engine/base/Exceptions.h"

#define ZLIB_CONST
#include <algorithm>
#include <zlib.h>

#include <memory>

namespace Engine::Encoding {
namespace {

// A digit's place is its value, which FromHex uses in reverse. Capitals aren't listed, so FromHex
// refuses them.
constexpr std::string_view HexDigits = "0123456789abcdef";
constexpr std::string_view Base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view WhiteSpace = " \t\r\n";
constexpr const char* NotBase64 = "The text is not Base64.";

// A negative window size is how the library is asked to leave out its header.
constexpr int RawWindowBits = -MAX_WBITS;
constexpr int DefaultMemoryLevel = 8;

using StreamCloser = std::unique_ptr<z_stream, int (*)(z_stream*)>;

// The fields not named are zeroed, and null allocators make zlib use its own. The stream is
// returned before it is set up, because afterwards zlib's state points back to it and it must stay
// in place.
z_stream StreamOver(std::string_view input) {
    return {.next_in = reinterpret_cast<const Bytef*>(input.data()), .avail_in = uInt(input.size())};
}

} // namespace

std::string ToHex(std::string_view bytes) {
    std::string text;
    for (const unsigned char byte : bytes)
        text += {HexDigits[byte >> 4], HexDigits[byte & 15]};
    return text;
}

std::string FromHex(std::string_view text) {
    if (text.size() % 2 != 0 || text.find_first_not_of(HexDigits) != text.npos)
        throw FormatException("The text is not hexadecimal.");
    std::string bytes;
    for (std::size_t index = 0; index < text.size(); index += 2)
        bytes += char(HexDigits.find(text[index]) << 4 | HexDigits.find(text[index + 1]));
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    std::string text;
    // Each group of three bytes, even one begun, takes four letters: 4 bytes give 8.
    text.reserve((bytes.size() + 2) / 3 * 4);
    unsigned bits = 0, bitCount = 0;
    for (const unsigned char byte : bytes) {
        // Old bits are shifted out at the top; only the lowest bitCount bits still count.
        bits = bits << 8 | byte;
        for (bitCount += 8; bitCount >= 6; bitCount -= 6)
            text += Base64Digits[bits >> (bitCount - 6) & 63];
    }
    // Two or four bits may be left, and zeros fill them up to six. "M" is 01001101: 010011 gives
    // T, the remaining 01 becomes 010000 and gives Q, so the text is "TQ==".
    if (bitCount > 0) text += Base64Digits[bits << (6 - bitCount) & 63];
    while (text.size() % 4 != 0)
        text += '=';
    return text;
}

std::string FromBase64(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    unsigned bits = 0, bitCount = 0;
    std::size_t digits = 0, padding = 0;
    for (const char letter : text) {
        // A digit after padding fails this test and ends in the last branch, which throws.
        if (const std::size_t digit = Base64Digits.find(letter); digit != std::string_view::npos && padding == 0) {
            ++digits;
            bits = bits << 6 | digit;
            bitCount += 6;
            // Bits that never make up a whole byte are dropped: the 12 bits of "TQ==" give one
            // byte.
            if (bitCount >= 8) bytes += char(bits >> (bitCount -= 8));
        } else if (letter == '=') {
            ++padding;
        } else if (WhiteSpace.find(letter) == std::string_view::npos) {
            throw FormatException(NotBase64);
        }
    }
    // Padding is required, so "TQ" alone is refused, as is "T===" with its three signs.
    if (padding > 2 || (digits + padding) % 4 != 0) throw FormatException(NotBase64);
    return bytes;
}

std::string FromBase64Url(std::string_view text) {
    std::string standard(text);
    std::ranges::replace(standard, '-', '+');
    std::ranges::replace(standard, '_', '/');
    // Six letters get two signs and eight get none. Five get three, which FromBase64 refuses.
    standard.append((4 - standard.size() % 4) % 4, '=');
    return FromBase64(standard);
}

std::string Deflate(std::string_view bytes, CompressionLevel level) {
    z_stream stream = StreamOver(bytes);
    if (deflateInit2(&stream, int(level), Z_DEFLATED, RawWindowBits, DefaultMemoryLevel, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    // Made only after the setup succeeded, since there is nothing to close before.
    const StreamCloser closer(&stream, deflateEnd);

    // The bound covers the worst case for these settings, so a single call with Z_FINISH can write
    // everything.
    std::string deflated(deflateBound(&stream, bytes.size()), '\0');
    stream.next_out = reinterpret_cast<Bytef*>(deflated.data());
    stream.avail_out = uInt(deflated.size());
    deflate(&stream, Z_FINISH);
    deflated.resize(stream.total_out);
    return deflated;
}

std::string Inflate(std::string_view deflated, std::size_t sizeLimit) {
    if (deflated.empty()) return {};
    z_stream stream = StreamOver(deflated);
    if (inflateInit2(&stream, RawWindowBits) != Z_OK) throw std::bad_alloc();
    const StreamCloser closer(&stream, inflateEnd);

    std::string bytes;
    for (int status = Z_OK; status != Z_STREAM_END;) {
        char chunk[16384];
        stream.next_out = reinterpret_cast<Bytef*>(chunk);
        stream.avail_out = sizeof chunk;
        status = inflate(&stream, Z_NO_FLUSH);
        // Data that is cut short also ends here: with no input left, zlib makes no progress and
        // reports Z_BUF_ERROR.
        if (status != Z_OK && status != Z_STREAM_END) throw InvalidDataException("The compressed data is damaged.");
        // Checked after each chunk and before it is appended, so a small input can't grow into a
        // huge string.
        if (stream.total_out > sizeLimit) throw InvalidDataException("The compressed data is too large.");
        bytes.append(chunk, sizeof chunk - stream.avail_out);
    }
    return bytes;
}

} // namespace Engine::Encoding
