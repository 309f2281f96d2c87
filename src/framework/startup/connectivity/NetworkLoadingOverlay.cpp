/*
 * Registers NetworkLoadingOverlay as a subtype of ABaseTweenLoadingOverlay, and does nothing else.
 */
#include "framework/startup/connectivity/NetworkLoadingOverlay.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_SUBTYPE(NetworkLoadingOverlay, ABaseTweenLoadingOverlay);

} // namespace Qorv
