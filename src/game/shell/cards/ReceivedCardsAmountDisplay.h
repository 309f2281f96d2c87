#pragma once
// The tier of a card pack, and how far the cards received have brought the player towards the next.

#include "framework/data/variables/IVariable.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Text;
}

namespace Qorv {
class BasicProgressBarController;
class PersistentIntVariable;
} // namespace Qorv

namespace Entities {

class TieredBundleDefinition;

class ReceivedCardsAmountDisplay : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<ReceivedCardsAmountDisplay>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnCardsReceived(IVariable<>&) { UpdateDisplay(); }
    void UpdateDisplay();
    void ShowProgress(int cardsInTier, int sizeOfTier);

    Ref<PersistentIntVariable> ReceivedCardsVariable_;
    Ref<TieredBundleDefinition> TieredBundleDefinition_;
    Ref<BasicProgressBarController> ProgressBarController_;
    Ref<Text> ProgressText_, LevelText_;
};

} // namespace Entities
