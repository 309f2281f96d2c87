#include "engine/video/OggPackets.h"

#include <algorithm>

namespace Engine {

OggPackets::OggPackets(std::string_view file, std::string mark) : mark_(std::move(mark)) {
    ogg_sync_init(&file_);
    std::ranges::copy(file, ogg_sync_buffer(&file_, static_cast<long>(file.size())));
    ogg_sync_wrote(&file_, static_cast<long>(file.size()));
}

OggPackets::~OggPackets() {
    ogg_stream_clear(&stream_);
    ogg_sync_clear(&file_);
}

bool OggPackets::Next(ogg_packet& packet) {
    while (ogg_stream_packetout(&stream_, &packet) != 1) {
        ogg_page page;
        // The library could go on behind damaged bytes, but a file made for it would keep it searching for minutes.
        if (ogg_sync_pageout(&file_, &page) != 1) return false;
        Take(page);
    }
    return true;
}

void OggPackets::Take(ogg_page& page) {
    const std::string_view body(reinterpret_cast<const char*>(page.body), page.body_len);
    if (!stream_.body_data && body.starts_with(mark_)) ogg_stream_init(&stream_, ogg_page_serialno(&page));
    ogg_stream_pagein(&stream_, &page); // Refuses the pages of other streams.
}

} // namespace Engine
