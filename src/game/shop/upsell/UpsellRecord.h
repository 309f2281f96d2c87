#pragma once
// A pop-up's entry in the configuration: its weight in the draw, and how long it rests after it has been shown. Records
// with the same definition count as one.

#include "framework/data/values/UTimeSpan.h"
#include "game/shop/upsell/definitions/AUpsellDefinition.h"

namespace Entities {

class UpsellOfferDisplayVariable;

class UpsellRecord : public Object {
public:
    static void Describe(TypeBuilder<UpsellRecord>& type);

    const Ref<AUpsellDefinition>& Definition() const { return Definition_; }
    float Weight() const { return Weight_; }
    TimeSpan RecordCooldown() const { return RecordCooldown_; }
    int MinBattlePlayInterval() const { return MinBattlePlayInterval_; }

    // Whether enough battles have been played since it was last chosen. False without the variable.
    bool HasValidBattleInterval(const Ref<UpsellOfferDisplayVariable>& displays) const;

private:
    Ref<AUpsellDefinition> Definition_;
    float Weight_ = 1;
    UTimeSpan RecordCooldown_ = TimeSpan::FromMinutes(5);
    int MinBattlePlayInterval_ = 1;
};

using UpsellRecords = std::vector<Ref<UpsellRecord>>;

} // namespace Entities
