#pragma once
// A track of a pass, such as the free or the golden one: how it looks, and what sells it. Its rewards are in the
// BattlePassTrackRecord of each pass that has it.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/offers/OfferTypes.h"
#include "framework/ui/localization/OrmunLocalizedString.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

class ColorVisualPreset;
class SpriteVisualPreset;

class BattlePassTrackDefinition : public SavedDefinition {
public:
    static void Describe(TypeBuilder<BattlePassTrackDefinition>& type);

    // The better track has the higher one.
    int Index() const { return Index_; }
    bool UnlockedByDefault() const { return UnlockedByDefault_; }
    // None if it isn't for sale.
    const OfferProviderRef& Offer() const { return Offer_; }
    const OrmunLocalizedString& NameLocalized() const { return NameLocalized_; }
    const VisualPresetDefinedBundle& Visual() const { return Visual_; }

    // By index; any track is better than none.
    int CompareTo(const PassTrackRef& other) const;
    std::string ToString() const override { return UniqueID(); }

private:
    void MigratePresets();

    int Index_ = 0;
    bool UnlockedByDefault_ = false;
    OfferProviderRef Offer_;
    OrmunLocalizedString NameLocalized_;
    VisualPresetDefinedBundle Visual_;
    // The older form of the look.
    Ref<ColorVisualPreset> Colors_;
    Ref<SpriteVisualPreset> Sprites_;
};

class BattlePassTrackDefinitionTranslator
    : public ADefinitionsTranslator<BattlePassTrackDefinition, BattlePassTrackDefinitionTranslator> {};

} // namespace Qorv
