/*
 * Packs and unpacks data held in memory or in streams. The stream functions read their input into
 * one string first, so memory use grows with the input.
 */
#include "framework/utils/extensions/CompressionExtensions.h"

namespace Qorv::CompressionExtensions {
namespace {

using namespace Engine::Encoding;

std::string ReadToEnd(std::istream& input) {
    return {std::istreambuf_iterator<char>(input), {}};
}

} // namespace

std::string Compress(std::string_view data) {
    return Deflate(data);
}

std::string Decompress(std::string_view data) {
    return Inflate(data);
}

std::string CompressToBase64(std::string_view text) {
    return ToBase64(Compress(text));
}

std::string DecompressFromBase64(std::string_view base64) {
    return Decompress(FromBase64(base64));
}

void CompressTo(std::istream& input, std::ostream& output, CompressionLevel level) {
    output << CompressFromStream(input, level);
}

std::string CompressFromStream(std::istream& input, CompressionLevel level) {
    // Resets the state flags first, because seekg fails on a stream whose earlier read has failed.
    input.clear();
    return Deflate(ReadToEnd(input.seekg(0)), level);
}

// Reads from the input's present position, without the rewind that CompressFromStream does.
void DecompressTo(std::istream& input, std::ostream& output) {
    output << Decompress(ReadToEnd(input));
}

std::stringstream DecompressToStream(std::string_view data) {
    std::stringstream stream;
    stream << Decompress(data);
    stream.seekg(0, std::ios::end);
    return stream;
}

} // namespace Qorv::CompressionExtensions
