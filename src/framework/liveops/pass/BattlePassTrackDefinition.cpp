/*
 * Describes a track to reflection under its field names and its saved names, hands the older
 * colors and sprites over to the visual, and orders tracks by index.
 */
#include "framework/liveops/pass/BattlePassTrackDefinition.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/offers/providers/ABaseOfferDefinitionProvider.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Qorv {

REGISTER_TYPE(BattlePassTrackDefinition);
REGISTER_TYPE(BattlePassTrackDefinitionTranslator);

void BattlePassTrackDefinition::Describe(TypeBuilder<BattlePassTrackDefinition>& type) {
    using Self = BattlePassTrackDefinition;
    type.Base<SavedDefinition>();
    type.Field("Index", &Self::Index_).Saved("index");
    type.Field("UnlockedByDefault", &Self::UnlockedByDefault_).Saved("unlockedByDefault");
    type.Field("Offer", &Self::Offer_).Saved("offer");
    type.Field("NameLocalized", &Self::NameLocalized_).Saved("nameLocalized");
    type.Field("Visual", &Self::Visual_).Saved("visual");
    // Colors and Sprites stay described because MigratePresets reads them; without them, data in
    // the older form would have no look to hand over.
    type.Field("Colors", &Self::Colors_).Saved("colors");
    type.Field("Sprites", &Self::Sprites_).Saved("sprites");
    // Hooked to both events, so the older look is offered to Visual_ whichever of them brings the
    // definition in.
    type.AfterLoad<&Self::MigratePresets>();
    type.AfterDeserialize<&Self::MigratePresets>();
}

void BattlePassTrackDefinition::MigratePresets() {
    Visual_.TryMigratePresets({Colors_, Sprites_});
}

int BattlePassTrackDefinition::CompareTo(const PassTrackRef& other) const {
    if (!other) return 1;
    return Numbers::Compare(Index_, other->Index_);
}

} // namespace Qorv
