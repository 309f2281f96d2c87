#pragma once
// Bytes as text, and bytes made smaller. Any thread may call.

#include <string>
#include <string_view>

namespace Engine::Encoding {

// Two lower-case digits a byte. Reading throws a FormatException for anything else.
std::string ToHex(std::string_view bytes);
std::string FromHex(std::string_view text);

// The standard alphabet, padded, without line breaks. Reading skips white space and throws a FormatException for
// anything else that doesn't belong.
std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);
// The alphabet of addresses and web tokens, with "-" and "_"; the padding may be missing.
std::string FromBase64Url(std::string_view text);

enum class CompressionLevel { NoCompression = 0, Fastest = 1, Optimal = 6 };

// Raw DEFLATE without header or checksum. Inflating throws an InvalidDataException for damaged
// or cut data, and for data that would grow beyond the limit.
std::string Deflate(std::string_view bytes, CompressionLevel level = CompressionLevel::Fastest);
std::string Inflate(std::string_view deflated, std::size_t sizeLimit = 64 << 20);

} // namespace Engine::Encoding
