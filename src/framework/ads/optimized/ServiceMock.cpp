/*
 * Registers the placeholder's type; its behaviour is all in the header.
 */
#include "framework/ads/optimized/ServiceMock.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ServiceMock);

} // namespace Qorv
