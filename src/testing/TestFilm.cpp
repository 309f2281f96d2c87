/*
 * Encodes painted pictures into an Ogg Theora film in memory. The header packets go out first;
 * then each picture is painted pixel by pixel into colour planes, given to the encoder and drained
 * as packets. All packets pass through one Ogg stream, whose pages are appended to the result.
 */
#include "testing/TestFilm.h"

#include "engine/base/Finally.h"

#include <theora/theoraenc.h>

#include <cmath>

namespace Engine {
namespace {

// Theora codes frames in whole blocks of 16 by 16 pixels, so WholeBlocks() rounds up: 32 stays 32,
// and 33 becomes 48.
constexpr int BlockSide = 16;

unsigned WholeBlocks(int length) {
    return (length + BlockSide - 1) / BlockSide * BlockSide;
}

// A frame in 4:2:0: brightness in full size, and two colour planes of half the width and height.
// `buffer` points into `bytes`, so a copy would still point at the original's memory. Both sides
// must be even, which WholeBlocks() ensures.
struct Planes {
    Planes(int width, int height) : width(width), height(height) {
        for (int plane = 0; plane < 3; ++plane) {
            const int part = plane == 0 ? 1 : 2;
            bytes[plane].resize(std::size_t(width / part) * (height / part));
            buffer[plane] = {width / part, height / part, width / part, bytes[plane].data()};
        }
    }

    // Converts to video range. White gives 16 + 0.859 * 255, rounded to 235, and 128 in both
    // colour planes; the results for components from 0 to 255 fit a byte without clamping.
    void Set(int x, int y, Color32 color) {
        const float r = color.r, g = color.g, b = color.b;
        const auto put = [](std::uint8_t& target, float value) { target = std::uint8_t(std::lround(value)); };
        put(bytes[0][y * width + x], 16 + 0.257f * r + 0.504f * g + 0.098f * b);
        // Four pixels share one colour sample, and the last one set wins; nothing is averaged.
        // With a width of 32, the pixel (5, 3) belongs to sample 1 * 16 + 2 = 18.
        const int pair = y / 2 * (width / 2) + x / 2;
        put(bytes[1][pair], 128 - 0.148f * r - 0.291f * g + 0.439f * b);
        put(bytes[2][pair], 128 + 0.439f * r - 0.368f * g - 0.071f * b);
    }

    int width, height;
    std::vector<std::uint8_t> bytes[3];
    th_ycbcr_buffer buffer;
};

// Flushing closes a page even if it isn't full. Called after each header packet, it keeps the
// first header alone on its page, as Ogg Theora demands, and lets the pictures begin on a fresh
// one.
void WritePages(ogg_stream_state& stream, std::string& file) {
    ogg_page page;
    while (ogg_stream_flush(&stream, &page)) {
        file.append(reinterpret_cast<const char*>(page.header), page.header_len);
        file.append(reinterpret_cast<const char*>(page.body), page.body_len);
    }
}

} // namespace

std::string TestFilm::Encode() const {
    th_info format;
    th_comment comment;
    th_info_init(&format);
    th_comment_init(&comment);
    // The coded frame must hold the offset as well as the picture: a width of 32 at an offset of 3
    // needs 35 pixels, hence 48.
    format.frame_width = WholeBlocks(offset.x + size.x);
    format.frame_height = WholeBlocks(offset.y + size.y);
    format.pic_width = size.x;
    format.pic_height = size.y;
    format.pic_x = offset.x;
    format.pic_y = offset.y;
    format.fps_numerator = picturesPerSecond;
    format.fps_denominator = 1;
    format.pixel_fmt = TH_PF_420;
    format.quality = quality;

    th_enc_ctx* encoder = th_encode_alloc(&format);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);
    // Runs on every way out, also when `paint` throws.
    const Finally release([&] {
        th_encode_free(encoder);
        ogg_stream_clear(&stream);
    });

    std::string file;
    ogg_packet packet;
    for (int header = 0; th_encode_flushheader(encoder, &comment, &packet) > 0; ++header) {
        // The bytes are changed before the packet enters the stream, which copies it, so the
        // page's checksum is reckoned over the changed bytes. Positions must lie within the first
        // packet.
        if (header == 0)
            for (const auto& [at, value] : headerChanges)
                packet.packet[at] = value;
        ogg_stream_packetin(&stream, &packet);
        WritePages(stream, file);
    }
    for (int picture = 0; picture < pictures; ++picture) {
        Planes planes(int(format.frame_width), int(format.frame_height));
        for (int y = 0; y < size.y; ++y)
            for (int x = 0; x < size.x; ++x)
                planes.Set(offset.x + x, offset.y + y, paint(picture, x, y));
        th_encode_ycbcr_in(encoder, planes.buffer);
        // The flag is true for the last picture only, and marks the end of the stream.
        while (th_encode_packetout(encoder, picture + 1 == pictures, &packet) > 0)
            ogg_stream_packetin(&stream, &packet);
        WritePages(stream, file);
    }
    return file;
}

} // namespace Engine
