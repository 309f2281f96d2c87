/*
 * Shows the player's tier of a card pack as a number, a text and a progress bar. While the display
 * is shown it listens to the variable of received cards, and a change redraws everything from the
 * bundle's records. A record's Index is the number of cards at which its tier starts.
 */
#include "game/shell/cards/ReceivedCardsAmountDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/ui/progress/BasicProgressBarController.h"
#include "game/shop/rewards/TieredBundleDefinition.h"

namespace Entities {

REGISTER_TYPE(ReceivedCardsAmountDisplay);

void ReceivedCardsAmountDisplay::Describe(TypeBuilder<ReceivedCardsAmountDisplay>& type) {
    using Self = ReceivedCardsAmountDisplay;
    type.Base<ParentViewBehaviour>();
    type.Field("ReceivedCardsVariable", &Self::ReceivedCardsVariable_);
    type.Field("TieredBundleDefinition", &Self::TieredBundleDefinition_);
    type.Field("ProgressBarController", &Self::ProgressBarController_);
    type.Field("ProgressText", &Self::ProgressText_);
    type.Field("LevelText", &Self::LevelText_);
}

void ReceivedCardsAmountDisplay::OnShow() {
    ParentViewBehaviour::OnShow();
    ReceivedCardsVariable_->OnChangedEvent().AddUnique(Bind<&ReceivedCardsAmountDisplay::OnCardsReceived>(this));
    // Catches up with cards received while the display was hidden and not listening.
    UpdateDisplay();
}

void ReceivedCardsAmountDisplay::OnHide() {
    ReceivedCardsVariable_->OnChangedEvent().Remove(Bind<&ReceivedCardsAmountDisplay::OnCardsReceived>(this));
    ParentViewBehaviour::OnHide();
}

void ReceivedCardsAmountDisplay::UpdateDisplay() {
    int tier = 0;
    if (!TieredBundleDefinition_->TryGetCurrentRecordIndex(tier)) return;

    const auto& records = TieredBundleDefinition_->Records();
    const bool isLastTier = tier + 1 == std::ssize(records);
    LevelText_->Content(ToText(tier + 1));
    ProgressText_->GetObject().SetActive(!isLastTier);
    // The last tier has no next record to measure against, so the bar is simply full and the code
    // below must not run.
    if (isLastTier) return ProgressBarController_->Progress(1);

    // Progress counts from the start of the tier. With tiers starting at 18 and 39 and 20 cards
    // received, the words are 2/21 and the bar stands at 2/22.
    const int threshold = records[tier]->Index();
    ShowProgress(ReceivedCardsVariable_->GetValue() - threshold, records[tier + 1]->Index() - threshold);
}

// The bar counts one card more than the words, so that only the last tier looks full.
void ReceivedCardsAmountDisplay::ShowProgress(int cardsInTier, int sizeOfTier) {
    ProgressText_->Content(Format("{0}/{1}", cardsInTier, sizeOfTier));
    ProgressBarController_->Progress(static_cast<float>(cardsInTier) / (static_cast<float>(sizeOfTier) + 1));
}

} // namespace Entities
