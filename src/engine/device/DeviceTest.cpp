/*
 * Runs addresses through OpenLink and compares its answer, covering upper case, a missing scheme,
 * a line break and an empty text.
 */
#include "engine/device/Device.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Device, OpensOnlyAddressesOfKnownSchemes) {
    // Allowed with a capital but opened below without one, as schemes are compared in lower case.
    Device::AllowLinkScheme("Friends");
    const std::pair<std::string, bool> cases[] = {
        {"https://example.com/?a=1&b=$(x)", true},
        {"HTTP://example.com", true},
        {"market://details?id=game", true},
        {"friends://page/1", true},
        {"file:///etc/passwd", false},
        {"/bin/sh", false},
        {"--help https://example.com", false},
        {"https://example.com/\nmore", false},
        {"", false},
    };
    for (const auto& [address, opens] : cases)
        EXPECT_EQ(Device::OpenLink(address), opens) << address;
}

} // namespace
} // namespace Engine
