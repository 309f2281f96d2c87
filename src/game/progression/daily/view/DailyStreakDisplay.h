#pragma once
// A track's display that also says how many days in a row the player has come.

#include "game/progression/daily/view/DailyRewardTrackDisplay.h"

namespace Engine {
class TextBinder;
}

namespace Entities {

class DailyStreakDisplay : public DailyRewardTrackDisplay {
public:
    static void Describe(TypeBuilder<DailyStreakDisplay>& type);

protected:
    void Refresh() override;

private:
    Ref<TextBinder> Length_;
};

} // namespace Entities
