/*
 * Registers the title module and ties its two localized texts to the names "title" and "desc",
 * under which stored data holds them.
 */
#include "framework/liveops/seasons/modules/TitleSeasonModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("TitleSeasonModule", TitleSeasonModule);

void TitleSeasonModule::Describe(TypeBuilder<TitleSeasonModule>& type) {
    type.Base<ASeasonModule>();
    type.Field("Title", &TitleSeasonModule::Title_).Saved("title");
    type.Field("Description", &TitleSeasonModule::Description_).Saved("desc");
}

} // namespace Qorv
