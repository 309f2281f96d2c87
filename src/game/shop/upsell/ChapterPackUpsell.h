#pragma once
// A condition and an action that together let the pop-up of an age's pack come only once in that age.

#include "game/shop/upsell/definitions/AUpsellDefinition.h"

namespace Entities {

// False until the services have loaded.
class CurrentChapterPackNotUpselledCondition : public Object, public virtual ICondition {
public:
    static void Describe(TypeBuilder<CurrentChapterPackNotUpselledCondition>& type);

    bool Evaluate() const override;
};

class MarkLastUpsellingChapterPack : public AOnDisplayUpsellOfferAction {
public:
    void Execute() override;
};

} // namespace Entities
