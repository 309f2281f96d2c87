/*
 * Adds a seen toggle and a unit's picture to an offer card, and marks a pack as seen only after
 * the card has stopped showing it. RefreshVisual keeps the pack on display in shownPack_. When a
 * later refresh finds another offer, or the card hides, NoteShownPack reports the remembered pack
 * to the manager.
 */
#include "game/shop/packs/ChapterPackOfferDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/TimelineDefinition.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/shop/offers/model/OfferDefinition.h"
#include "game/shop/offers/providers/ChapterPackOfferDefinitionProvider.h"
#include "game/shop/packs/ChapterPacksManager.h"

namespace Entities {

REGISTER_TYPE(ChapterPackOfferDisplay);

void ChapterPackOfferDisplay::Describe(TypeBuilder<ChapterPackOfferDisplay>& type) {
    type.Base<OfferDisplay>();
    type.Field("HaveSeenToggle", &ChapterPackOfferDisplay::HaveSeenToggle_);
    type.Field("HeavyUnit", &ChapterPackOfferDisplay::HeavyUnit_);
}

void ChapterPackOfferDisplay::RefreshVisual() {
    OfferDisplay::RefreshVisual();
    const auto pack = OfferInstance().As<OfferDefinition>();
    const auto packs = AGame::Service<ChapterPacksManager>();
    // Without a pack or a manager the toggle takes the seen state, so an empty card is not marked
    // as new.
    if (HaveSeenToggle_) HaveSeenToggle_->State(!pack || !packs || packs->HaveSeenOffer(pack->OfferID()));
    if (HeavyUnit_ && pack && packs) ShowHeavyUnit();
    // A list may hand the card to another pack without hiding it.
    if (shownPack_ != pack) NoteShownPack();
    // This has to follow NoteShownPack, which clears the field. A refresh while the card is
    // invisible records nothing, so a pack that was not on screen does not become seen.
    if (IsVisible()) shownPack_ = pack;
}

void ChapterPackOfferDisplay::ShowHeavyUnit() const {
    for (const Ref<OfferDefinitionProvider>& provider : AGame::Service<ChapterPacksManager>()->ChapterPackOffers()) {
        const auto agePack = provider.As<ChapterPackOfferDefinitionProvider>();
        if (!agePack || !agePack->ContainsOffer(OfferInstance()->OfferID())) continue;
        if (const Ref<AgeDefinition> age = CurrentCampaign().CurrentTimeline()->GetAge(agePack->StageToUnlock()))
            HeavyUnit_->SetDynamicSprite(age->Unit3Definition()->Icon());
    }
}

void ChapterPackOfferDisplay::OnHide() {
    OfferDisplay::OnHide();
    NoteShownPack();
}

void ChapterPackOfferDisplay::NoteShownPack() {
    // Taking the pack out of the field means that a second call finds null and reports nothing.
    const Ref<OfferDefinition> pack = std::exchange(shownPack_, nullptr);
    const auto packs = AGame::Service<ChapterPacksManager>();
    if (pack && packs) packs->SetHaveSeenOffer(pack->OfferID());
}

} // namespace Entities
