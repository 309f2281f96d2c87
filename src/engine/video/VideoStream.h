#pragma once
// Decodes a film picture by picture: Theora in an Ogg file. Sound and all other streams of the file are passed over.
//
// Films come from outside. So one that is larger than a screen, or damaged, is refused before it can take much memory.

#include "engine/graphics/Texture.h"
#include "engine/video/OggPackets.h"

#include <theora/theoradec.h>

#include <memory>

namespace Engine {

class VideoStream {
public:
    static constexpr int LongestSide = 1920;

    // Stands at the first picture. Throws an InvalidDataException that says why the file can't be played.
    explicit VideoStream(std::string_view file);

    int Width() const { return static_cast<int>(format_.pic_width); }
    int Height() const { return static_cast<int>(format_.pic_height); }
    double SecondsPerPicture() const { return double(format_.fps_denominator) / format_.fps_numerator; }

    // Goes on to the next picture; false behind the last. A picture that is damaged looks like the one before.
    bool Advance();
    // The texture has the film's size.
    void Paint(Texture& texture);

private:
    struct Free {
        void operator()(th_dec_ctx* decoder) const { th_decode_free(decoder); }
    };

    void ReadHeaders();
    void CheckFormat() const;

    OggPackets packets_;
    th_info format_{};
    std::unique_ptr<th_dec_ctx, Free> decoder_;
    std::vector<std::uint8_t> pixels_;
};

} // namespace Engine
