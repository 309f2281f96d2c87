#pragma once
// How the player sees one stat that bonuses change: its name, its icon, and how its numbers are written.

#include "framework/inventory/stats/BaseModifierDefinition.h"
#include "framework/ui/atomic/AtomicSources.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/utils/numbers/NumberFormatterDefinition.h"

namespace Entities {

class ModifierDefinition : public BaseModifierDefinition,
                           public virtual IDescriptionTextSource,
                           public virtual IHasNumberFormatter {
public:
    static void Describe(TypeBuilder<ModifierDefinition>& type);

    std::string Description() const override { return LocalizedDescription_.ToString(); }
    Ref<INumberFormatter> NumberFormatter() const override { return NumberFormatter_; }

private:
    OrmunLocalizedString LocalizedDescription_;
    Ref<ABaseNumberFormatterDefinition> NumberFormatter_;
};

} // namespace Entities
