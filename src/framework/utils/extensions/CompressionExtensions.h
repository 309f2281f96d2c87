#pragma once
// Texts, bytes and streams as raw DEFLATE data and back. Bytes are held in a std::string, as texts are. Damaged data
// throws an InvalidDataException, and a text that is no Base64 a FormatException.

#include "engine/device/Encoding.h"

#include <sstream>

namespace Qorv::CompressionExtensions {

using Engine::Encoding::CompressionLevel;

std::string Compress(std::string_view data);
std::string Decompress(std::string_view data);
inline std::string CompressToByteArray(std::string_view text) {
    return Compress(text);
}
inline std::string DecompressFromByteArray(std::string_view data) {
    return Decompress(data);
}
std::string CompressToBase64(std::string_view text);
std::string DecompressFromBase64(std::string_view base64);

// These two take the whole input, wherever it stands.
void CompressTo(std::istream& input, std::ostream& output, CompressionLevel level);
std::string CompressFromStream(std::istream& input, CompressionLevel level);
void DecompressTo(std::istream& input, std::ostream& output);
// It stands at its end: rewind it to read.
std::stringstream DecompressToStream(std::string_view data);

} // namespace Qorv::CompressionExtensions
