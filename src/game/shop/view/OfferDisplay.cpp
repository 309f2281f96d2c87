/*
 * Puts one offer on a card and turns taps on that card into purchases. A refresh reads the current
 * offer once and hands it to each part in turn, ending with the gaps in the texts. A tap stops at
 * the ticket bubble only when the offer costs a video and a choice is open; otherwise it goes
 * straight to OnPurchaseButtonInternal and from there to the base. The result comes back through
 * OnPurchaseResult, where a success refreshes the card and a lack of funds is pointed out in the
 * currency bar.
 */
#include "game/shop/view/OfferDisplay.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/currency/overlay/ACurrencyOverlay.h"
#include "framework/offers/skip/SkipitsManager.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/rewards/display/generators/RewardGeneratorDisplayController.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "framework/utils/logging/Debug.h"
#include "game/common/views/ViewExtensions.h"
#include "game/shop/claiming/ClaimMetaData.h"
#include "game/shop/offers/handlers/OfferUtility.h"
#include "game/shop/offers/model/OfferInstance.h"
#include "game/shop/view/decorators/OfferDecoratorsController.h"

namespace Entities {

REGISTER_TYPE(OfferDisplay);

void OfferDisplay::Describe(TypeBuilder<OfferDisplay>& type) {
    type.Base<AOfferDisplay<IOffer>>();
    type.Field("WholeCard", &OfferDisplay::WholeCard_);
    type.Field("NameText", &OfferDisplay::NameText_);
    type.Field("DescriptionText", &OfferDisplay::DescriptionText_);
    type.Field("IconImage", &OfferDisplay::IconImage_);
    type.Field("TimerToggle", &OfferDisplay::TimerToggle_);
    type.Field("TimerDisplay", &OfferDisplay::TimerDisplay_);
    type.Field("DecoratorPresets", &OfferDisplay::DecoratorPresets_);
    type.Field("AdditiveDecorators", &OfferDisplay::AdditiveDecorators_);
    type.Field("RewardInstanceDisplay", &OfferDisplay::RewardInstanceDisplay_).Was("RewardDisplay");
    type.Field("RewardGeneratorDisplay", &OfferDisplay::RewardGeneratorDisplay_);
}

void OfferDisplay::OnCreate() {
    // The texts are collected first, since the base's step can already show the display.
    localizationParamsManagers_ = GetComponentsInChildren<TextBinder>(Search::IncludeInactive);
    AOfferDisplay::OnCreate();
}

// Regions that are destroyed along with the display take their tiles with them, so the pool must not get those.
void OfferDisplay::OnDestroy() {
    AOfferDisplay::OnDestroy();
    // An inactive region counts as going down with the display. One region that lives on is enough
    // to have both cleaned.
    const auto livesOn = [](const Ref<Component>& region) { return region && region->GetObject().ActiveInHierarchy(); };
    if (livesOn(RewardInstanceDisplay_) || livesOn(RewardGeneratorDisplay_)) CleanDisplays();
}

void OfferDisplay::RefreshVisual() {
    AOfferDisplay::RefreshVisual();
    const Ref<IOffer> offer = OfferInstance();
    // Without an offer just the reward tiles are cleared; the other parts are left as they were.
    if (!offer) return CleanDisplays();
    if (WholeCard_) WholeCard_->RaycastTarget(offer->PricingType() != PricingType::VirtualCurrency);
    ShowNameAndPicture(*offer);
    PopulateDisplays(offer);
    ShowTimer(offer->DurationTimerID());
    ShowDecorators(offer->Decorators());
    FillTextGaps(offer->LocalizationParameters());
}

// The parameters are turned into strings once and serve both texts. Each text gets its variables
// before it is shown, so it never appears with open gaps.
void OfferDisplay::ShowNameAndPicture(const IOffer& offer) const {
    const auto parameters = OfferUtility::ToStringDictionary(offer.LocalizationParameters());
    // A copy, since a like offer may fill the same text with other values.
    const auto show = [&](const Ref<Text>& text, LocalizedString words) {
        for (const auto& [name, value] : parameters)
            words.Variables().Set(name, value);
        if (text) TextBinder::Show(*text, words);
    };
    show(NameText_, offer.NameLocalized());
    show(DescriptionText_, offer.DescriptionLocalized());
    if (IconImage_) IconImage_->SetSprite(offer.Icon());
}

// The old tiles go first, whatever follows, so an offer without a reward leaves the regions empty.
// An instance then shows the reward it already holds, while another definition shows what its
// generator could give.
void OfferDisplay::PopulateDisplays(const Ref<IOffer>& offer) {
    CleanDisplays();
    if (const auto instance = offer.As<Entities::OfferInstance>()) {
        if (RewardInstanceDisplay_ && instance->RewardInstance())
            RewardInstanceDisplay_->SetRewardInstance(instance->RewardInstance());
        // An instance ends here even if it has no reward or no region to show it in, so it is
        // never shown through a generator.
        return;
    }
    const auto definition = offer.As<IOfferDefinition>();
    // A ladder that has run out shows an offer without a generator.
    if (!definition || !definition->RewardGenerator()) return;
    // Where a card has both regions, the generator's own display wins, and no reward has to be
    // generated.
    if (RewardGeneratorDisplay_) return RewardGeneratorDisplay_->DisplayRewardGenerator(definition->RewardGenerator());
    if (!RewardInstanceDisplay_) return;
    Debug::LogWarning(
        "Displaying offer definition with reward instance display. Consider adding RewardGeneratorDisplay", this);
    // This reward is generated just for showing and isn't kept here, so each refresh that comes
    // this way generates another.
    RewardInstanceDisplay_->SetRewardInstance(definition->GenerateReward(Simplify::Yes));
}

void OfferDisplay::CleanDisplays() const {
    if (RewardInstanceDisplay_) RewardInstanceDisplay_->CleanDisplay();
    if (RewardGeneratorDisplay_) RewardGeneratorDisplay_->CleanDisplay();
}

// An empty ID switches the toggle off, yet it is still passed to the timer view, which would
// otherwise keep the ID of the offer shown before.
void OfferDisplay::ShowTimer(const std::string& timerID) const {
    if (TimerToggle_) TimerToggle_->State(!timerID.empty());
    if (TimerDisplay_) TimerDisplay_->TimerID(timerID);
}

// Presets and groups all receive the full set at each refresh. The presets are held by value,
// while a group is a reference that may be null.
void OfferDisplay::ShowDecorators(const OfferDecorators& decorators) const {
    for (const OfferDecoratorPreset& preset : DecoratorPresets_)
        preset.ApplyDecorators(decorators);
    for (const Ref<OfferDecoratorsController>& group : AdditiveDecorators_)
        if (group) group->SetDecorators(decorators);
}

// Reaches every text binder found beneath the display at creation, not just the name and
// description, so other texts on the card can use the offer's parameters too.
void OfferDisplay::FillTextGaps(const LocalizationParamPresets& parameters) const {
    for (const Ref<TextBinder>& text : localizationParamsManagers_) {
        // The list dates from OnCreate, so a binder in it may have been destroyed since.
        if (!text) continue;
        // A text is rewritten at each change of its variables, so they are replaced in one step.
        TextVariables filled = text->StringReference().Variables();
        for (const LocalizationParamPreset& parameter : parameters)
            filled.Set(parameter.Key(), parameter.Value());
        // The copy began with the text's present variables, so those the offer doesn't name are
        // kept: with a and b set and an offer that gives b, a stays and b changes.
        text->StringReference().Variables() = filled;
    }
}

void OfferDisplay::OnPurchaseButtonClicked() {
    const Ref<IOffer> offer = OfferInstance();
    const auto skipits = AGame::Service<SkipitsManager>();
    const bool isVideo = offer && offer->PricingType() == PricingType::Advert;
    // The bubble needs all three: a video price, a skip service and a choice to offer. A free
    // offer, or a video without that choice, is bought at once.
    if (!isVideo || !skipits || skipits->CurrentSkipAvailable() != VideoWithSkipType::Choice)
        return OnPurchaseButtonInternal();

    // The display is held weakly because it may be destroyed before the player answers. The offer
    // is captured so that the answer can be compared with what the card shows by then.
    skipits->ShowInfoBubbleWithSkipOption(&GetTransform())
        ->Then([display = WeakRef<OfferDisplay>(this), offer](SkipitsBubbleController::Result answer) {
            if (display) display->OnSkipAnswer(offer, answer);
        });
}

void OfferDisplay::OnSkipAnswer(const Ref<IOffer>& offer, SkipitsBubbleController::Result answer) {
    // The bubble can outlast its card's window or offer, and the answer was meant for no other.
    if (!IsVisible() || offer != OfferInstance()) return;
    switch (answer) {
    case SkipitsBubbleController::Result::Nothing: return offer->AdSkipOverride(AdSkipOverride::NoOverride);
    case SkipitsBubbleController::Result::Video: return PurchaseWith(*offer, AdSkipOverride::Video);
    case SkipitsBubbleController::Result::Skip: return PurchaseWith(*offer, AdSkipOverride::Skip);
    }
    // Each known answer returns above, so only a value outside the enumeration gets here.
    throw ArgumentOutOfRangeException("The ticket's bubble gave an unknown answer.");
}

// The choice is written on the offer itself, which others may share, so it holds for this one
// call. Whatever depends on it has to read it before OnPurchaseButtonInternal returns.
void OfferDisplay::PurchaseWith(IOffer& offer, AdSkipOverride choice) {
    offer.AdSkipOverride(choice);
    // The choice is taken back even if a listener of the purchase throws.
    Logger::Guard([this] { OnPurchaseButtonInternal(); }, this);
    offer.AdSkipOverride(AdSkipOverride::NoOverride);
}

void OfferDisplay::OnPurchaseButtonInternal() {
    const auto flyIn = OfferInstance() ? OfferInstance()->ClaimMetaData().As<FlyInClaimMetaData>() : nullptr;
    // The place is noted before the base starts the purchase, since one that needs no waiting may
    // claim its reward within that call.
    if (flyIn && PurchaseButton()) flyIn->SourcePosition(Ref<Transform>(&PurchaseButton()->GetTransform()));
    AOfferDisplay::OnPurchaseButtonClicked();
}

void OfferDisplay::OnPurchaseResult(const Ref<PurchaseContext>& context) {
    AOfferDisplay::OnPurchaseResult(context);
    // After a failure the card isn't refreshed, and reasons other than missing funds get no answer
    // here.
    if (!context->HasFailed()) return RefreshVisual();
    if (context->FailureReason() == OfferPurchaseFailureReason::InsufficientFunds) PointOutMissingFunds();
}

// The balance that is too small flashes in the bar, where a plus leads to more of it.
void OfferDisplay::PointOutMissingFunds() const {
    const auto views = AGame::Service<ViewExtensions>();
    const Ref<ICurrencyAmount> price = OfferInstance() ? OfferInstance()->Price() : nullptr;
    if (price && views && views->CurrencyOverlay())
        views->CurrencyOverlay()->IndicateNotEnoughCurrency(price->CurrencyDefinition());
}

} // namespace Entities
