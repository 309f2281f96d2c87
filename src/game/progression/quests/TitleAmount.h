#pragma once
// The number in a quest's title, which has little room: 9999 stands there in full, 50 million as "50M".

#include "engine/localization/TextVariables.h"

namespace Entities {

TextValue TitleAmount(int amount);

// "3/9", in the same form.
std::string ProgressAmounts(int count, int target);

} // namespace Entities
