#pragma once
// One rarity, and the chance of drawing it.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class TextBlock;
}

namespace Qorv {
class BaseRarityDefinition;
class ParentAtomicDisplay;
} // namespace Qorv

namespace Entities {

class RarityChanceDisplay : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<RarityChanceDisplay>& type);

    // The chance runs from 0 to 1.
    void SetDisplay(const Ref<BaseRarityDefinition>& rarity, float chance);

private:
    Ref<TextBlock> RarityChance_;
    Ref<ParentAtomicDisplay> ParentAtomicDisplay_;
    bool DisableWhen0_ = false;
};

} // namespace Entities
