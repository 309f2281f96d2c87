#pragma once
// Notes the addresses that the game asks the system to open, for as long as it lives.

#include "engine/Engine.h"
#include "engine/device/Device.h"

namespace Engine {

class OpenedLinks : public Object {
public:
    OpenedLinks() { Device::OnLinkOpened().Add(Bind<&OpenedLinks::Note>(this)); }

    // Those since the last call.
    std::vector<std::string> Take() { return std::exchange(addresses_, {}); }

private:
    void Note(std::string address) { addresses_.push_back(std::move(address)); }

    std::vector<std::string> addresses_;
};

} // namespace Engine
