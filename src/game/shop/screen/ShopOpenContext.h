#pragma once
// What the shop is opened with, so that it shows the right place.
//
//   AGame::Service<ViewExtensions>()->OpenShopWindow(New<ShopOpenSectionContext>(ShopSection::Gems));

#include "engine/Engine.h"

namespace Entities {

enum class ShopSection {
    Unknown,
    ChapterPacks,
    Chests,
    DailyShop,
    Coins,
    Gems,
    Battlepass,
    SkipIts,
    SeasonalitySection
};

// The kinds of reward that a section sells. The game tells none apart yet.
struct ShopRewardTypeFlag {
    static void Describe(TypeBuilder<ShopRewardTypeFlag>&) {}
};

class AShopOpenContext : public Object {
protected:
    AShopOpenContext() = default;
};

class ShopOpenSectionContext : public AShopOpenContext {
public:
    static void Describe(TypeBuilder<ShopOpenSectionContext>& type);

    explicit ShopOpenSectionContext(ShopSection section = ShopSection::Unknown) : SectionToScrollTo_(section) {}

    ShopSection SectionToScrollTo() const { return SectionToScrollTo_; }

private:
    ShopSection SectionToScrollTo_;
};

// The panel answers this one by going to its top.
class ShopOpenRewardTypeContext : public AShopOpenContext {
public:
    static void Describe(TypeBuilder<ShopOpenRewardTypeContext>& type);

    ShopOpenRewardTypeContext() = default;
    ShopOpenRewardTypeContext(ShopRewardTypeFlag rewardTypes, bool hideOtherSections)
        : RewardTypes_(rewardTypes), HideOtherSections_(hideOtherSections) {}

    ShopRewardTypeFlag RewardTypes() const { return RewardTypes_; }
    bool HideOtherSections() const { return HideOtherSections_; }

private:
    ShopRewardTypeFlag RewardTypes_;
    bool HideOtherSections_ = false;
};

} // namespace Entities
