/*
 * Makes the contexts for opening the shop known to reflection, so that data can author them as
 * well as code. One names a section to scroll to, the other carries kinds of reward and a flag.
 */
#include "game/shop/screen/ShopOpenContext.h"

#include "engine/reflection/Describe.h"

namespace Entities {

// Data gives a section by its name, so a new enumerator has to be added here as well as to the
// enum.
REGISTER_ENUM(ShopSection, Unknown, ChapterPacks, Chests, DailyShop, Coins, Gems, Battlepass, SkipIts,
              SeasonalitySection);
REGISTER_TYPE(ShopOpenSectionContext);
REGISTER_TYPE(ShopOpenRewardTypeContext);

void ShopOpenSectionContext::Describe(TypeBuilder<ShopOpenSectionContext>& type) {
    type.Base<AShopOpenContext>();
    type.Field("SectionToScrollTo", &ShopOpenSectionContext::SectionToScrollTo_);
}

void ShopOpenRewardTypeContext::Describe(TypeBuilder<ShopOpenRewardTypeContext>& type) {
    type.Base<AShopOpenContext>();
    type.Field("RewardTypes", &ShopOpenRewardTypeContext::RewardTypes_);
    type.Field("HideOtherSections", &ShopOpenRewardTypeContext::HideOtherSections_);
}

} // namespace Entities
