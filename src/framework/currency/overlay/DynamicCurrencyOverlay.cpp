/*
 * Shows an entry for each currency that a view asks for or whose balance changes, and recycles
 * entries between activeItems_ and idleItems_. Views call in directly; pockets report through the
 * handlers registered in OnCreate. A gain is handed to the chunks manager with the entry as its
 * target, and a loss is animated once the entry is visible. These paths get their entry from
 * GetActivatedItem, which brings one up if needed. An entry goes back to the idle list when its
 * own state turns Hidden.
 */
#include "framework/currency/overlay/DynamicCurrencyOverlay.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/currency/flyin/MultiCurrencyChunksManager.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/overlay/DynamicCurrencyOverlayItem.h"

namespace Qorv {

REGISTER_TYPE(ACurrencyOverlay);
REGISTER_TYPE(DynamicCurrencyOverlay);
void DynamicCurrencyOverlay::Describe(TypeBuilder<DynamicCurrencyOverlay>& type) {
    type.Base<ACurrencyOverlay>();
    type.Field("UpParentTransform", &DynamicCurrencyOverlay::UpParentTransform_);
    type.Field("DownParentTransform", &DynamicCurrencyOverlay::DownParentTransform_);
    type.Field("CanvasGroup", &DynamicCurrencyOverlay::CanvasGroup_).Required();
    type.Field("OverlayItemTembrel", &DynamicCurrencyOverlay::OverlayItemTembrel_);
    type.Field("MultiCurrencyChunksManager", &DynamicCurrencyOverlay::MultiCurrencyChunksManager_).Required();
    type.Field("UpCurrencies", &DynamicCurrencyOverlay::UpCurrencies_);
    type.Field("DownCurrencies", &DynamicCurrencyOverlay::DownCurrencies_);
    type.Field("CurrencyFreeTimerIds", &DynamicCurrencyOverlay::CurrencyFreeTimerIds_);
}

void DynamicCurrencyOverlay::OnCreate() {
    ACurrencyOverlay::OnCreate();
    // The pockets are looked up once, so the currency service has to be registered by now; a
    // missing pocket is stored as null and skipped. Keeping them lets OnDestroy unregister from
    // the same pockets even if the service has gone.
    for (const CurrencyRef& currency : AllCurrencies()) {
        watchedPockets_.push_back(FindGlobalPocket(currency));
        TryRegisterCallbacks(watchedPockets_.back());
    }
}

void DynamicCurrencyOverlay::OnDestroy() {
    for (const auto& pocket : watchedPockets_)
        UnregisterCallbacks(pocket);
    ACurrencyOverlay::OnDestroy();
}

std::vector<CurrencyRef> DynamicCurrencyOverlay::AllCurrencies() const {
    std::vector<CurrencyRef> all = UpCurrencies_;
    all.insert(all.end(), DownCurrencies_.begin(), DownCurrencies_.end());
    return all;
}

void DynamicCurrencyOverlay::TryRegisterCallbacks(const Ref<ACurrencyPocket<>>& pocket) {
    if (!pocket) return;
    // Visit hands over the pocket with its number type, which selects the int or the double
    // overload of TryHandleCurrencyAnimatedChange.
    pocket->Visit([&](auto& typed) {
        typed.RegisterCurrencyAnimatedChangeHandler(this);
        typed.SignalOnCurrencyDisplayValueChange().AddListener(
            Bind<&DynamicCurrencyOverlay::OnCurrencyDisplayValueChange>(this));
    });
}

void DynamicCurrencyOverlay::UnregisterCallbacks(const Ref<ACurrencyPocket<>>& pocket) {
    if (!pocket) return;
    pocket->Visit([&](auto& typed) {
        typed.UnregisterCurrencyAnimatedChangeHandler(this);
        typed.SignalOnCurrencyDisplayValueChange().RemoveListener(
            Bind<&DynamicCurrencyOverlay::OnCurrencyDisplayValueChange>(this));
    });
}

// What views ask for

void DynamicCurrencyOverlay::SetDisplayedCurrencies(const std::vector<CurrencyRef>& currencies) {
    // Entries that are no longer wanted are released before the new ones are requested.
    WillRequireCurrencies(currencies);
    for (const CurrencyRef& currency : currencies)
        if (const auto item = GetActivatedItem(currency)) item->IsRequested(true);
    // Moving each active entry to the end in turn leaves them in the configured order. With coins
    // before gems in a strip, a request for gems and coins still shows coins first.
    for (const CurrencyRef& currency : AllCurrencies())
        if (const auto item = FindActiveItem(currency)) item->GetTransform().SetAsLastSibling();
}

void DynamicCurrencyOverlay::WillRequireCurrencies(const std::vector<CurrencyRef>& currencies) {
    // Walks a copy, because an entry that turns Hidden is erased from activeItems_ by
    // OnItemStateUpdated, which would invalidate the loop.
    for (const Ref<Item>& item : std::vector(activeItems_))
        if (std::ranges::count(currencies, item->CurrencyDefinition()) == 0) item->IsRequested(false);
}

void DynamicCurrencyOverlay::IndicateNotEnoughCurrency(const CurrencyRef& currency) {
    // Brings up no entry for the hint: a currency that isn't on display is passed over.
    if (const auto item = FindActiveItem(currency)) item->AnimateNotEnoughCurrency();
}

void DynamicCurrencyOverlay::AnimateIn(float duration) {
    // A fade that is still running would go on writing the alpha against the new one.
    Tweens::Kill(CanvasGroup_);
    CanvasGroup_->Alpha(0);
    Tweens::Fade(*CanvasGroup_, 1, duration);
}

void DynamicCurrencyOverlay::AnimateOut(float duration) {
    Tweens::Kill(CanvasGroup_);
    CanvasGroup_->Alpha(1);
    Tweens::Fade(*CanvasGroup_, 0, duration);
}

// What pockets report

bool DynamicCurrencyOverlay::TryHandleCurrencyAnimatedChange(CurrencyPocketInt& pocket,
                                                             const CurrencyAnimatedChange<int>& change) {
    // An int gain is widened to double, so both kinds of pocket share one path.
    return TryAnimateGain(pocket.Definition(), change.Change.ChangeDelta, change.FromPosition, change.Delay);
}

bool DynamicCurrencyOverlay::TryHandleCurrencyAnimatedChange(CurrencyPocketDouble& pocket,
                                                             const CurrencyAnimatedChange<double>& change) {
    return TryAnimateGain(pocket.Definition(), change.Change.ChangeDelta, change.FromPosition, change.Delay);
}

bool DynamicCurrencyOverlay::TryAnimateGain(const CurrencyRef& currency, double gain, std::optional<Vector3> start,
                                            float delay) {
    // No chunk carries a loss. Declined, it is applied at once, and comes back here as a spending.
    const auto item = gain > 0 ? GetActivatedItem(currency) : nullptr;
    // Also declines a currency that neither strip lists, since the chunks would have no target.
    if (!item) return false;
    // The entry gets the promise of the flight, so it can tell how long it is animating added
    // chunks.
    item->SetChunksAddedAnimationPromise(
        *MultiCurrencyChunksManager_->AnimateCurrency(gain, item->AnimationTarget(), currency, start, delay));
    return true;
}

void DynamicCurrencyOverlay::OnCurrencyDisplayValueChange(ACurrencyPocket<>& pocket, const ICurrencyChange& change) {
    const auto item = GetActivatedItem(pocket.Definition());
    if (!item) return;
    // A loss is animated even if the entry has yet to appear. Any other change matters only while
    // the entry isn't visible, and then it is noted as waiting for display.
    if (change.GetCompareToZero() < 0)
        AnimateCurrencySpend(*item, change.GetAsCurrencyAmount(pocket.Definition())->GetValue<double>());
    else if (item->CurrentState() != Item::State::Visible)
        item->AddWaitingForDisplayAnimation();
}

void DynamicCurrencyOverlay::AnimateCurrencySpend(Item& item, double changeDelta) {
    // The entry gets this promise at once, although the drop may start much later. The chunks
    // manager's own promise exists only after the drop has begun, and is then passed on to this
    // one.
    const auto finish = New<Promise<CurrencyRef>>();
    item.SetChunksSpentAnimationPromise(*finish);
    // All is captured by value, because the drop may run after this method has returned and its
    // locals are gone.
    const Action<> drop = [chunks = MultiCurrencyChunksManager_, item = Ref(&item), changeDelta, finish] {
        chunks->AnimateCurrencySpend(changeDelta, item->AnimationTarget(), item->CurrencyDefinition())
            ->Then(Bind<&Promise<CurrencyRef>::Dispatch>(finish));
    };
    // AddOnce matters for an entry that is reused: a lasting listener would repeat this spending
    // each time the entry becomes visible.
    if (item.CurrentState() == Item::State::Visible)
        drop();
    else
        item.OnStateChangedToVisible().AddOnce(drop);
}

// The entries

Ref<DynamicCurrencyOverlayItem> DynamicCurrencyOverlay::FindActiveItem(const CurrencyRef& currency) const {
    for (const Ref<Item>& item : activeItems_)
        if (item->CurrencyDefinition() == currency) return item;
    return nullptr;
}

Ref<DynamicCurrencyOverlayItem> DynamicCurrencyOverlay::GetActivatedItem(const CurrencyRef& currency) {
    if (const auto item = FindActiveItem(currency)) return item;
    // A currency listed in both strips goes to the upper one. One that is null or in neither list
    // gets no entry.
    const bool isUp = std::ranges::count(UpCurrencies_, currency) > 0;
    if (!currency || (!isUp && std::ranges::count(DownCurrencies_, currency) == 0)) return nullptr;

    const Ref<Item> item = TakeItem(currency, isUp ? UpParentTransform_ : DownParentTransform_);
    item->SetCurrencyDefinition(currency);
    const std::string* timerID = CurrencyFreeTimerIds_.Find(currency);
    item->SetNotificationTimer(timerID ? *timerID : "");
    // From here on FindActiveItem finds the entry, so later calls for this currency don't take a
    // second one.
    activeItems_.push_back(item);
    return item;
}

Ref<DynamicCurrencyOverlayItem> DynamicCurrencyOverlay::TakeItem(const CurrencyRef& currency,
                                                                 const Ref<Transform>& strip) {
    if (idleItems_.empty()) {
        const auto item = Instantiate(OverlayItemTembrel_, strip)->GetComponent<Item>();
        // The handlers are attached only when an entry is created and stay on while it is idle.
        // Adding them again on reuse would report each event twice.
        item->OnStateUpdatedEvent().Add(Bind<&DynamicCurrencyOverlay::OnItemStateUpdated>(this));
        item->OnChunksAnimationStateEvent().Add(Bind<&DynamicCurrencyOverlay::UpdateChunkFlags>(this));
        item->OnCurrencyUpdatedEvent().Add(Bind(
            this, [](DynamicCurrencyOverlay& bar, Item& changed) { bar.onDisplayedCurrencyUpdated_.Invoke(changed); }));
        return item;
    }
    // An entry counts up from zero to a currency that is new to it, so the one that showed it before is better.
    const auto known = std::ranges::find(idleItems_, currency, &Item::CurrencyDefinition);
    // Without a match this is the last idle entry, the one retired most recently. Stepping back
    // from the end is valid only because the empty list was dealt with above.
    const auto taken = known == idleItems_.end() ? std::prev(known) : known;
    // Copied before the erase, which invalidates the iterator.
    const Ref<Item> item = *taken;
    idleItems_.erase(taken);
    if (item->GetTransform().Parent() != strip) item->GetTransform().SetParent(strip, Keep::LocalPlacement);
    item->GetTransform().SetAsLastSibling();
    // Undoes the deactivation from OnItemStateUpdated.
    item->GetObject().SetActive(true);
    return item;
}

void DynamicCurrencyOverlay::OnItemStateUpdated(Item& item) {
    if (item.CurrentState() != Item::State::Hidden) return;
    // The hint and the timer belong to the old currency and must not show up when the entry is
    // reused for another. The currency itself stays set, since TakeItem searches the idle entries
    // by it.
    item.CancelAnimationNotEnoughCurrency();
    item.SetNotificationTimer("");
    std::erase(activeItems_, &item);
    idleItems_.emplace_back(&item);
    item.GetObject().SetActive(false);
}

void DynamicCurrencyOverlay::UpdateChunkFlags() {
    const auto update = [&](bool& flag, auto isAnimating) {
        const bool isAny = std::ranges::any_of(activeItems_, isAnimating);
        // Stores the new answer and signals only if it differs from the old one. With two entries
        // animating, the end of the first changes nothing; the end of the second does.
        if (std::exchange(flag, isAny) != isAny) onChunksAnimationState_.Invoke();
    };
    // Each flag signals for itself, so if both change in one call, listeners are called twice.
    update(isAnimatingAddedChunks_, &Item::IsAnimatingAddedChunks);
    update(isAnimatingSpentChunks_, &Item::IsAnimatingSpentChunks);
}

} // namespace Qorv
