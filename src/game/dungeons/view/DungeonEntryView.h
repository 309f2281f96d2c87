#pragma once
// Shows one level of a dungeon, with its reward and the offer that leads in. The tiles of the list and the dungeon's
// window both use it, and all its parts are optional.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Qorv {
class ARewardInstanceDisplayController;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class DungeonDefinition;
class PeriodicOfferController;
class TimelineRequirementView;

class DungeonEntryView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DungeonEntryView>& type);

    void SetDungeonEntry(const DungeonDefinition& definition, int levelIndex);

private:
    void ShowGate(const DungeonDefinition& definition) const;
    void ShowLooks(const DungeonDefinition& definition) const;
    void ShowReward(const DungeonDefinition& definition, int levelIndex) const;

    Ref<Text> Title_, Desc_, DifficultyText_;
    Ref<Image> TitleHeader_;
    Ref<PeriodicOfferController> OfferController_;
    Ref<TimelineRequirementView> TimelineRequirementView_;
    Ref<AToggleableBehaviour> UnlockedToggle_;
    // Nothing else prevents a forbidden replay, so this must hide the offer's button.
    Ref<AToggleableBehaviour> CanPlaySelectedToggle_;
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
};

} // namespace Entities
