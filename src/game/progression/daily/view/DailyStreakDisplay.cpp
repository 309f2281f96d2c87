#include "game/progression/daily/view/DailyStreakDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"

namespace Entities {

REGISTER_TYPE(DailyStreakDisplay);

void DailyStreakDisplay::Describe(TypeBuilder<DailyStreakDisplay>& type) {
    type.Base<DailyRewardTrackDisplay>();
    type.Field("Length", &DailyStreakDisplay::Length_).Required();
}

void DailyStreakDisplay::Refresh() {
    DailyRewardTrackDisplay::Refresh();
    // The track stands at the day that is still to be claimed.
    Length_->SetParameterValue("DAYS", Track()->DailyRewardDay() - 1);
}

} // namespace Entities
