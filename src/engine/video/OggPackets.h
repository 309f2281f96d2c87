#pragma once
// The packets of one stream of an Ogg file: of the first stream that begins with the given mark.

#include <ogg/ogg.h>

#include <string>
#include <string_view>

namespace Engine {

class OggPackets {
public:
    OggPackets(std::string_view file, std::string mark);
    OggPackets(const OggPackets&) = delete;
    ~OggPackets();

    // The packet's bytes hold until the next call. False at the end of the stream, or where the file is damaged.
    bool Next(ogg_packet& packet);

private:
    void Take(ogg_page& page);

    std::string mark_;
    ogg_sync_state file_{};
    ogg_stream_state stream_{}; // Without a buffer until the stream is found.
};

} // namespace Engine
