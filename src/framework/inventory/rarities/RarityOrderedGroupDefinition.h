#pragma once
// The asset of one chain of rarities. It lists a tier's base grade before the tier's enhanced grades.

#include "framework/inventory/rarities/IRarityOrderResolver.h"

namespace Qorv {

class RarityOrderedGroupDefinition : public DataAsset, public virtual IRarityOrderResolver {
public:
    static void Describe(TypeBuilder<RarityOrderedGroupDefinition>& type);

    const RarityList& Rarities() const override { return Rarities_; }

private:
    RarityList Rarities_;
};

} // namespace Qorv
