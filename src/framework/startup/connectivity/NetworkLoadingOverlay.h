#pragma once
// Covers the game while it waits for an answer from the network, as when an account is being linked.

#include "framework/view/overlays/ATweenLoadingOverlay.h"

namespace Qorv {

class NetworkLoadingOverlay : public ATweenLoadingOverlay<NetworkLoadingOverlay> {};

} // namespace Qorv
