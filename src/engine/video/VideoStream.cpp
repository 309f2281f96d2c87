/*
 * Packets of the Ogg file go into the Theora decoder one at a time, and the decoder's current
 * picture comes out as RGBA. The constructor reads the headers, checks the format, allocates the
 * decoder and decodes the first picture, in this order. From then on a caller paints, advances and
 * paints again until there are no more packets.
 */
#include "engine/video/VideoStream.h"

#include "engine/base/Exceptions.h"
#include "engine/base/Finally.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr int HeaderCount = 3;
constexpr int BytesPerPixel = 4;

// One row of brightness, and the row of colour differences that it shares with a neighbour: each pair of pixels has
// one.
struct Row {
    const std::uint8_t* luma;
    const std::uint8_t* blue;
    const std::uint8_t* red;
};

// Halving the row is right only for 4:2:0, which CheckFormat has made sure of: rows 4 and 5 both
// take colour row 2.
Row RowOf(const th_ycbcr_buffer& planes, int y) {
    const auto start = [&](int plane, int row) {
        return planes[plane].data + std::ptrdiff_t(row) * planes[plane].stride;
    };
    return {start(0, y), start(1, y / 2), start(2, y / 2)};
}

std::uint8_t Channel(int value) {
    return static_cast<std::uint8_t>(std::clamp(value >> 16, 0, 255));
}

// The television standard's colours (BT.601), in steps of 1 / 65536.
void PaintRow(const Row& row, int firstX, int width, std::uint8_t* pixel) {
    for (int x = firstX; x < firstX + width; ++x, pixel += BytesPerPixel) {
        // Brightness runs from 16 to 235 and is stretched to 0 to 255; 32768 is half a step, for
        // rounding. With no colour, 16 gives 0 and 235 gives 255.
        const int light = (row.luma[x] - 16) * 76309 + 32768;
        const int blue = row.blue[x / 2] - 128, red = row.red[x / 2] - 128;
        pixel[0] = Channel(light + 104597 * red);
        pixel[1] = Channel(light - 25675 * blue - 53279 * red);
        pixel[2] = Channel(light + 132201 * blue);
        pixel[3] = 255;
    }
}

} // namespace

VideoStream::VideoStream(std::string_view file) : packets_(file, "\x80theora") {
    ReadHeaders();
    pixels_.resize(std::size_t(Width()) * Height() * BytesPerPixel);
    ogg_packet first;
    // Without a first picture, later ones would have nothing to build on, and there would be none to paint.
    if (!packets_.Next(first) || th_decode_packetin(decoder_.get(), &first, nullptr) != 0)
        throw InvalidDataException("It has no first picture.");
}

void VideoStream::ReadHeaders() {
    th_comment comment;
    th_setup_info* setup = nullptr;
    th_comment_init(&comment);
    // Runs on a throw too. It holds the pointer by reference, so it frees the setup that the
    // headers have allocated by then.
    const Finally release([&] {
        th_comment_clear(&comment);
        th_setup_free(setup);
    });
    for (int header = 0; header < HeaderCount; ++header) {
        ogg_packet packet;
        // Zero means that picture data came before all three headers were read, which is refused
        // like an error.
        if (!packets_.Next(packet) || th_decode_headerin(&format_, &comment, &setup, &packet) <= 0)
            throw InvalidDataException("It is no whole Ogg Theora film.");
    }
    // Comes before the allocation, whose size follows from the frame's sides in the header.
    CheckFormat();
    decoder_.reset(th_decode_alloc(&format_, setup));
    if (!decoder_) throw InvalidDataException("Its headers are damaged.");
}

void VideoStream::CheckFormat() const {
    if (std::max(format_.frame_width, format_.frame_height) > LongestSide)
        throw InvalidDataException("It is larger than " + std::to_string(LongestSide) + " pixels.");
    if (Width() == 0 || Height() == 0) throw InvalidDataException("Its pictures are empty.");
    if (format_.pixel_fmt != TH_PF_420) throw InvalidDataException("Its pixel format isn't 4:2:0.");
}

bool VideoStream::Advance() {
    ogg_packet packet;
    if (!packets_.Next(packet)) return false;
    th_decode_packetin(decoder_.get(), &packet, nullptr);
    return true;
}

void VideoStream::Paint(Texture& texture) {
    th_ycbcr_buffer planes;
    if (th_decode_ycbcr_out(decoder_.get(), planes) != 0) return;
    const int left = static_cast<int>(format_.pic_x), top = static_cast<int>(format_.pic_y);
    const std::size_t rowBytes = std::size_t(Width()) * BytesPerPixel;
    // Theora's top row goes to the texture's last: of 24 rows, row 0 is written to row 23.
    for (int row = 0; row < Height(); ++row)
        PaintRow(RowOf(planes, top + row), left, Width(), &pixels_[(Height() - 1 - row) * rowBytes]);
    texture.Write(texture.Area(), pixels_);
}

} // namespace Engine
