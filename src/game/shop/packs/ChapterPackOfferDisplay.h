#pragma once
// The card of an age's pack. It shows whether the player has seen the pack, and notes that they have as soon as it no
// longer shows it.

#include "game/shop/view/OfferDisplay.h"

namespace Qorv {
class DynamicSpriteDisplay;
}

namespace Entities {

class OfferDefinition;

class ChapterPackOfferDisplay : public OfferDisplay {
public:
    static void Describe(TypeBuilder<ChapterPackOfferDisplay>& type);

    void RefreshVisual() override;

protected:
    void OnHide() override;

private:
    void ShowHeavyUnit() const;
    void NoteShownPack();

    Ref<AToggleableBehaviour> HaveSeenToggle_;
    // It shows the heavy unit of the pack's age. A unit's portrait is rendered at run time, so no offer can name it.
    Ref<DynamicSpriteDisplay> HeavyUnit_;

    Ref<OfferDefinition> shownPack_;
};

} // namespace Entities
