#pragma once
// A plain store product, with the reward that it stands for. Nothing grants that reward: give it the product of an
// offer, whose listener grants the offer's.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/purchasing/ProductID.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Entities {

class APurchaseDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<APurchaseDefinition>& type);

    const Qorv::ProductID& ProductID() const { return ProductID_; }
    // None for a definition that has left the game.
    const Ref<ARewardGenerator>& RewardGenerator() const { return RewardGenerator_; }

private:
    Qorv::ProductID ProductID_;
    Ref<ARewardGenerator> RewardGenerator_;
};

class PurchaseDefinition : public APurchaseDefinition {
public:
    static void Describe(TypeBuilder<PurchaseDefinition>& type);

    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const OrmunLocalizedString& DescriptionLocalized() const { return DescriptionLocalized_; }
    const Ref<Sprite>& Icon() const { return Icon_; }

private:
    OrmunLocalizedString NameLocalized_;
    OrmunLocalizedString DescriptionLocalized_;
    Ref<Sprite> Icon_;
};

// The list in assets/global/purchase-definitions.json.
class PurchaseDefinitionsTranslator
    : public ADefinitionsTranslator<APurchaseDefinition, PurchaseDefinition, PurchaseDefinitionsTranslator> {};

} // namespace Entities
