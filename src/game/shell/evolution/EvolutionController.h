#pragma once
// The tab on which the player leaves their age: for coins to the next one, or from the last, once its enemy is beaten,
// to the first of the next timeline. Either pays a reward, takes all coins, upgrades and units, and opens the timeline.

#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Button;
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {
class AToggleableBehaviour;
class CurrencyDisplay;
class DynamicSpriteDisplay;
class ARewardInstanceDisplayController;
class WindowDefinition;
class WindowDetail;
class WindowReturnData;
} // namespace Qorv

namespace Entities {

class ArmyView;
class OfferDefinitionProvider;
class StageRewardGenerator;
class ViewExtensions;

class EvolutionController : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<EvolutionController>& type);

    // After a travel too. The coins are wiped right after it.
    Event<>& OnEvolved() { return onEvolved_; }

protected:
    void OnCreate() override;
    void OnDisable() override;
    void OnShow() override;

private:
    void UpdateGraphic();
    void ShowAges();
    void ShowEvolution();
    void ShowTravel();
    void ShowTimeline(int index);

    void Evolve();
    void OnNewAgeWindowClosing(const Ref<WindowDetail>& window, const Ref<WindowReturnData>&);
    void Travel();
    void GrantReward(StageRewardGenerator& generator, int stage);
    Routine TravelThroughTime();
    void HideTravelOverlay();

    Ref<SceneObject> EvolutionGO_, TravelGO_;
    Ref<TextBinder> TimelineLocalize_;
    Ref<Text> TimelineNumber_;
    Ref<DynamicSpriteDisplay> Age1Icon_, Age2Icon_;
    Ref<TextBinder> Age1Localize_, Age2Localize_;
    Ref<ArmyView> NextArmy_;
    Ref<Button> EvolutionButton_, TravelButton_;
    Ref<CurrencyDisplay> EvolutionPrice_;
    Ref<AToggleableBehaviour> EvolutionAvailableToggle_, TravelAvailableToggle_;
    Ref<StageRewardGenerator> AgeCompletionRewardGenerator_, TimelineCompletionRewardGenerator_;
    Ref<ARewardInstanceDisplayController> EvolutionRewardDisplay_, TimelineRewardDisplay_;
    Ref<WindowDefinition> TimelineWindow_;
    Ref<OfferDefinitionProvider> StarterPackOffer_; // Each travel puts it on sale again.

    Event<> onEvolved_;
    Ref<ViewExtensions> overlayOwner_; // Set while a travel holds its loading overlay.
};

} // namespace Entities
