#pragma once
// Shows on an item's tile what it is to the merge that is being put together. List it among the tile's child displays.

#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AMultiStateBehaviour;

enum class MergeItemState { Default, InUse, Disabled };

class MergeItemStateDisplay : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<MergeItemStateDisplay>& type);

    // False if the template has no look for that state.
    bool SetState(MergeItemState state);

private:
    Ref<AMultiStateBehaviour> StateDisplay_;
};

} // namespace Qorv
