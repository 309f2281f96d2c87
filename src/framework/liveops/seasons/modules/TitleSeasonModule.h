#pragma once
// The name of a season and a line about it, as the player reads them.

#include "framework/liveops/seasons/modules/ASeasonModule.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class TitleSeasonModule : public ASeasonModule {
public:
    static void Describe(TypeBuilder<TitleSeasonModule>& type);

    std::string UniqueID() const override { return "TitleModule"; }
    const OrmunLocalizedString& Title() const { return Title_; }
    const OrmunLocalizedString& Description() const { return Description_; }

private:
    OrmunLocalizedString Title_;
    OrmunLocalizedString Description_;
};

} // namespace Qorv
