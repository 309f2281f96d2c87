#pragma once
// The card or button of one offer. To the framework's price it adds the offer's texts, picture, reward, timer and
// marks, all of which are optional. Before a video, it asks a player who has a ticket which of the two it shall be.

#include "framework/offers/skip/SkipitsBubbleController.h"
#include "framework/offers/view/AOfferDisplay.h"
#include "game/shop/offers/model/IOffer.h"
#include "game/shop/view/decorators/OfferDecoratorPreset.h"

namespace Engine {
class Graphic;
class Image;
class TextBinder;
} // namespace Engine

namespace Qorv {
class ARewardInstanceDisplayController;
class RewardGeneratorDisplayController;
class SimpleTimerView;
} // namespace Qorv

namespace Entities {

class OfferDecoratorsController;

class OfferDisplay : public AOfferDisplay<IOffer> {
public:
    static void Describe(TypeBuilder<OfferDisplay>& type);

    void RefreshVisual() override;
    void OnPurchaseButtonClicked() override;

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnPurchaseResult(const Ref<PurchaseContext>& context) override;

private:
    void ShowNameAndPicture(const IOffer& offer) const;
    void PopulateDisplays(const Ref<IOffer>& offer);
    void CleanDisplays() const;
    void ShowTimer(const std::string& timerID) const;
    void ShowDecorators(const OfferDecorators& decorators) const;
    void FillTextGaps(const LocalizationParamPresets& parameters) const;

    void OnSkipAnswer(const Ref<IOffer>& offer, SkipitsBubbleController::Result answer);
    void PurchaseWith(IOffer& offer, AdSkipOverride choice);
    void OnPurchaseButtonInternal();
    void PointOutMissingFunds() const;

    // What buys besides the price itself. It takes no taps while the offer costs a currency, which nothing pays back.
    Ref<Graphic> WholeCard_;
    Ref<Text> NameText_;
    Ref<Text> DescriptionText_;
    Ref<Image> IconImage_;
    // On for an offer that has a timer.
    Ref<AToggleableBehaviour> TimerToggle_;
    Ref<SimpleTimerView> TimerDisplay_;
    std::vector<OfferDecoratorPreset> DecoratorPresets_;
    std::vector<Ref<OfferDecoratorsController>> AdditiveDecorators_;
    // The first shows the reward of an instance, and the second what any other offer can give.
    Ref<ARewardInstanceDisplayController> RewardInstanceDisplay_;
    Ref<RewardGeneratorDisplayController> RewardGeneratorDisplay_;

    std::vector<Ref<TextBinder>> localizationParamsManagers_;
};

} // namespace Entities
