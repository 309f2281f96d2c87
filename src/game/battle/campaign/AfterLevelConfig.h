#pragma once
// Whether and how the window after a battle offers to multiply the coins. A global asset that remote data may change.

#include "framework/data/definitions/GlobalData.h"

namespace Entities {

enum class MultiplierType { Disabled, Button, LuckyWheel, BounceBar };

// Decides after which battles the offer is made.
class AMultiplierRestrictionType : public Object {
public:
    virtual bool CanShow() const = 0;
};

// Draws anew at every call.
class ChanceMultiplierRestrictionType : public AMultiplierRestrictionType {
public:
    static void Describe(TypeBuilder<ChanceMultiplierRestrictionType>& type);

    bool CanShow() const override;

private:
    float ShowChance_ = 0;
};

// Whenever the battles since the game's start are a multiple of the cooldown; with 0, only while there were none.
class CooldownMultiplierRestrictionType : public AMultiplierRestrictionType {
public:
    static void Describe(TypeBuilder<CooldownMultiplierRestrictionType>& type);

    bool CanShow() const override;

private:
    int RoundCooldown_ = 0;
};

class AfterLevelConfig : public AGlobalDataObject<AfterLevelConfig> {
public:
    static void Describe(TypeBuilder<AfterLevelConfig>& type);

    // Ask once for each battle.
    bool CanShow() const { return MultiplierShowCondition_->CanShow(); }
    Entities::MultiplierType MultiplierType() const { return MultiplierType_; }
    int DefaultButtonMultiplier() const { return DefaultButtonMultiplier_; }
    bool ShowNoThanksButton() const { return ShowNoThanksButton_; }
    float NoThanksDelay() const { return NoThanksDelay_; }
    float AfterLuckyWheelDelay() const { return AfterLuckyWheelDelay_; }

private:
    Entities::MultiplierType MultiplierType_ = Entities::MultiplierType::Disabled;
    int DefaultButtonMultiplier_ = 0;
    Ref<AMultiplierRestrictionType> MultiplierShowCondition_;
    bool ShowNoThanksButton_ = true;
    float NoThanksDelay_ = 3;
    float AfterLuckyWheelDelay_ = 1;
};

} // namespace Entities
