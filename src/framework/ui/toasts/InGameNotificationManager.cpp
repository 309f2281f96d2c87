/*
 * Queues notifications and plays them through a pool of toasts. An event or a direct call ends in
 * ShowNotification(), which puts the notification at the back of the waiting list;
 * ProcessWaitingList() takes one from the front when there is room, writes it into a toast and
 * starts the animation. The toast's completion returns it to the pool and calls
 * ProcessWaitingList() again, so the queue keeps itself going. Meanwhile a stacker action on the
 * same sequencer calls Stack() once a frame until no toast is active.
 */
#include "framework/ui/toasts/InGameNotificationManager.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"

namespace Qorv {
namespace {

RectTransform& RectOf(const AInGameNotificationController& toast) {
    return *RectTransform::Of(toast.GetTransform());
}

void MoveTo(const AInGameNotificationController& toast, float y) {
    RectOf(toast).AnchoredPosition({RectOf(toast).AnchoredPosition().x, y});
}

// No method: its routine would keep the action that holds it alive.
Routine StackWhileActive(WeakRef<InGameNotificationManager> manager) {
    // Ends by itself when the manager is gone or has no active toast left.
    while (const Ref<InGameNotificationManager> living = manager.Lock()) {
        if (!living->Stack()) co_return;
        co_await Wait::NextFrame();
    }
}

} // namespace

REGISTER_TYPE(InGameNotificationManager);

void InGameNotificationManager::Describe(TypeBuilder<InGameNotificationManager>& type) {
    type.Base<ParentViewBehaviour>();
    type.Implements<IInGameNotificationManager>();
    // These names are the keys by which authored data fills the fields, so renaming one breaks the
    // data that uses it.
    type.Field("RegInGlobalManager", &InGameNotificationManager::RegInGlobalManager_);
    type.Field("NotificationTembrel", &InGameNotificationManager::NotificationTembrel_);
    type.Field("ParentTransform", &InGameNotificationManager::ParentTransform_);
    type.Field("MaxActiveNotifications", &InGameNotificationManager::MaxActiveNotifications_);
    type.Field("Spacing", &InGameNotificationManager::Spacing_);
    type.Field("Speed", &InGameNotificationManager::Speed_);
    type.Field("DefaultSound", &InGameNotificationManager::DefaultSound_);
}

void InGameNotificationManager::OnCreate() {
    ParentViewBehaviour::OnCreate();
    if (RegInGlobalManager_) AGame::RegisterService<IInGameNotificationManager>(this);
}

void InGameNotificationManager::OnDestroy() {
    // This manager may not have registered, or another may hold the service by now; that
    // registration has to stay.
    if (AGame::IsServiceRegisteredWith<IInGameNotificationManager>(this))
        AGame::UnregisterService<IInGameNotificationManager>(this);
    ParentViewBehaviour::OnDestroy();
    sequencer_ = nullptr;
}

// Raising

void InGameNotificationManager::RegisterListeners(const Ref<IEventAggregator>& events) {
    if (!events) return;
    events->Register<CustomNotificationEvent>(Bind<&InGameNotificationManager::OnCustomNotification>(this));
    events->Register<CustomUniversalNotificationEvent>(
        Bind<&InGameNotificationManager::OnCustomUniversalNotification>(this));
    events->Register<CustomLocalizedNotificationEvent>(
        Bind<&InGameNotificationManager::OnCustomLocalizedNotification>(this));
}

// Has to name the same handlers as RegisterListeners(), or an event would go on calling this
// manager.
void InGameNotificationManager::UnRegisterListeners(const Ref<IEventAggregator>& events) {
    if (!events) return;
    events->Unregister<CustomNotificationEvent>(Bind<&InGameNotificationManager::OnCustomNotification>(this));
    events->Unregister<CustomUniversalNotificationEvent>(
        Bind<&InGameNotificationManager::OnCustomUniversalNotification>(this));
    events->Unregister<CustomLocalizedNotificationEvent>(
        Bind<&InGameNotificationManager::OnCustomLocalizedNotification>(this));
}

void InGameNotificationManager::OnCustomNotification(CustomNotificationEvent event) {
    // The title alone decides: without one, TitleColor is dropped and InfoText becomes the single
    // line instead of the description.
    if (event.TitleText.empty())
        ShowNotification(New<InGameInfoNotification>(event.InfoText, event.Icon));
    else
        ShowNotification(New<InGameNotification>(event.TitleText, event.InfoText, event.TitleColor, event.Icon));
}

void InGameNotificationManager::OnCustomUniversalNotification(CustomUniversalNotificationEvent event) {
    ShowNotification(New<UniversalInGameInfoNotification>(event.Translation, event.Icon));
}

void InGameNotificationManager::OnCustomLocalizedNotification(CustomLocalizedNotificationEvent event) {
    // With a title, LocalizeParams goes to both terms, so they draw on one set of names.
    if (event.TitleTerm.empty())
        ShowNotification(New<LocalizedInGameInfoNotification>(event.InfoTerm, event.Icon, event.LocalizeParams));
    else
        ShowNotification(New<LocalizedInGameNotification>(event.TitleTerm, event.InfoTerm, event.TitleColor, event.Icon,
                                                          event.LocalizeParams));
}

void InGameNotificationManager::ShowNotification(const Ref<IInGameNotification>& notification) {
    // Filling a view takes Apply(), which the interface lacks, so a notification of another kind
    // is dropped here without a word.
    const Ref<AInGameNotification> known = notification.As<AInGameNotification>();
    if (!known) return;
    waitingList_.push_back(known);
    ProcessWaitingList();
}

// Showing

void InGameNotificationManager::ProcessWaitingList() {
    // Toasts destroyed from outside compare equal to null. They go first, so that they don't count
    // against the limit.
    std::erase(activeNotifications_, nullptr);
    // With a limit of 3 and the toasts a, b and c active, d stays in the list until one of them
    // leaves.
    if (static_cast<int>(activeNotifications_.size()) >= MaxActiveNotifications_ || waitingList_.empty()) return;
    const Ref<AInGameNotification> notification = waitingList_.front();
    waitingList_.pop_front();

    const Ref<AInGameNotificationController> toast = TakeController();
    toast->OnComplete().AddListener(Bind<&InGameNotificationManager::OnToastCompleted>(this));
    // Placed before it joins the list, as PlaceBelowOthers() measures from the last entry, which
    // would otherwise be this toast.
    RectOf(*toast).AnchoredPosition({0, PlaceBelowOthers()});
    activeNotifications_.push_back(toast);
    notification->Apply(toast->View());
    toast->StartAnimation(*sequencer_, DefaultSound_);
    StartStacker();
}

Ref<AInGameNotificationController> InGameNotificationManager::TakeController() {
    std::erase(inactiveNotifications_, nullptr);
    if (inactiveNotifications_.empty())
        return Instantiate(NotificationTembrel_, ParentTransform_)->GetComponent<AInGameNotificationController>();
    const Ref<AInGameNotificationController> toast = inactiveNotifications_.back();
    inactiveNotifications_.pop_back();
    return toast;
}

float InGameNotificationManager::PlaceBelowOthers() const {
    if (activeNotifications_.empty()) return 0;
    const RectTransform& last = RectOf(*activeNotifications_.back());
    // y falls downwards: under a toast at 0 that is 80 high, with a spacing of 10, the next goes
    // to 0 - 80 - 10 = -90. This starts from where the last toast stands now, even if it is still
    // moving.
    return last.AnchoredPosition().y - last.Size().y - Spacing_;
}

void InGameNotificationManager::OnToastCompleted(AInGameNotificationController& toast) {
    // Pairs with the AddListener() in ProcessWaitingList(), which runs again each time the toast
    // is reused.
    toast.OnComplete().RemoveListener(Bind<&InGameNotificationManager::OnToastCompleted>(this));
    std::erase(activeNotifications_, Ref(&toast));
    // In the pool before the list is processed, so that the next notification can take this very
    // toast.
    inactiveNotifications_.emplace_back(&toast);
    ProcessWaitingList();
}

// Stacking

void InGameNotificationManager::StartStacker() {
    // A second stacker would move the toasts twice a frame. One that has ended is replaced, not
    // restarted.
    if (stacker_ && stacker_->IsActive()) return;
    stacker_ = New<IngameNotificationStacker>(*this);
    sequencer_->AddSingleImmediate(stacker_);
}

bool InGameNotificationManager::Stack() {
    // One that somebody else destroyed never completes, so its place is given away here.
    if (std::ranges::count(activeNotifications_, nullptr) > 0) ProcessWaitingList();
    // Null entries are gone by now. ProcessWaitingList() changes the list, so it has to run before
    // this loop and not inside it.
    float target = 0;
    for (const Ref<AInGameNotificationController>& toast : activeNotifications_) {
        // A step up of at most Speed that stops at the target; a toast above its target drops onto
        // it at once. When the top one of three leaves, the next goes from -90 to -84, and the
        // third gets the target -84 - 80 - 10 = -174, so they rise together and arrive after 15
        // steps.
        MoveTo(*toast, std::min(RectOf(*toast).AnchoredPosition().y + Speed_, target));
        target = RectOf(*toast).AnchoredPosition().y - RectOf(*toast).Size().y - Spacing_;
    }
    // False lets the routine end; the next toast shown brings a new stacker.
    return !activeNotifications_.empty();
}

Routine IngameNotificationStacker::CoroutineMethod() {
    return StackWhileActive(manager_);
}

} // namespace Qorv
