#pragma once
// Names from the code as people read them.

#include <string>
#include <string_view>

namespace Qorv::StringExtensions {

// "itemRewardCount" is "Item Reward Count", and "max_hp_value" is "Max Hp Value".
std::string Nicify(std::string_view identifier);

} // namespace Qorv::StringExtensions
