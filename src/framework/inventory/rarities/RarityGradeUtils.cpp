#include "framework/inventory/rarities/RarityGradeUtils.h"

namespace Qorv::RarityGradeUtils {
namespace {

// A rarity without a grade counts as one with a negative grade, which every walk passes over.
int GradeOf(const RarityRef& rarity) {
    const auto graded = rarity.As<IRarityWithGrade>();
    return graded ? graded->Grade() : -1;
}

// The graded rarities from this one downwards, as far as the first of grade 0.
RarityList WalkToBaseGrade(const IRarityOrderInventoryModule& module, const RarityRef& rarity) {
    const auto group = module.GetOrderResolver(rarity);
    if (!group) return {};

    RarityList path;
    const RarityList& chain = group->Rarities();
    for (int position = CollectionUtils::IndexOf(chain, rarity); position >= 0; --position) {
        const int grade = GradeOf(chain[position]);
        if (grade >= 0) path.push_back(chain[position]);
        if (grade == 0) break;
    }
    return path;
}

} // namespace

bool TryGetBaseGradeRarity(const IRarityOrderInventoryModule& module, const RarityRef& rarity,
                           RarityRef& baseGradeRarity) {
    const RarityList path = WalkToBaseGrade(module, rarity);
    const bool isFound = !path.empty() && GradeOf(path.back()) == 0;
    baseGradeRarity = isFound ? path.back() : nullptr;
    return isFound;
}

RarityList YieldDowngradeRarities(const IRarityOrderInventoryModule& module, const RarityRef& rarity) {
    if (GradeOf(rarity) <= 0) return {};
    RarityList path = WalkToBaseGrade(module, rarity);
    std::erase(path, rarity);
    return path;
}

} // namespace Qorv::RarityGradeUtils
