#pragma once
// For what is booked as paid once its reward was granted, such as a day or a rung.

#include "framework/rewards/claiming/IGlobalRewardClaimer.h"

namespace Qorv {

// False if nothing was granted. A reward that failed halfway is paid and claimed, or its first half could be had again
// and again, and the rest of it be sold for nothing.
bool TryPay(const Ref<IRewardInstance>& reward, const Ref<IClaimMetaData>& metaData);

} // namespace Qorv
