#pragma once
// One battle on the lane.

#include "data/variables/Observable.h"
#include "view/tree/ParentViewBehaviour.h"

namespace Entities {

class LevelWorld : public ParentViewBehaviour {
public:
    // True from the start of a battle until its screen has heard of its end.
    static Observable<bool>& IsGameInProgress();
};

} // namespace Entities
