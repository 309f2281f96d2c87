/*
 * Runs one item of a load: it waits for the dependencies, loads the content, and then releases
 * whoever waits for the item. Progress has two writers, the content's own reports and an optional
 * tween that creeps towards 0.9, and both set currentLoadProgress_. Initialize has to come before
 * Load, since it makes the completion source that Complete resolves. The comparison and the
 * sorting dependencies play no part in the load itself.
 */
#include "framework/loader/ALoadItemDefinition.h"

#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "framework/core/game/AGame.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/loader/LoadGroupDefinition.h"
#include "framework/loader/LoaderUtils.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/HT.h"

namespace Qorv {

REGISTER_TYPE(ALoadItemDefinition);

void ALoadItemDefinition::Describe(TypeBuilder<ALoadItemDefinition>& type) {
    type.Base<ALoadStepDefinition>();
    type.Field("LoadWeight", &ALoadItemDefinition::LoadWeight_);
    type.Field("FakeLoadingTime", &ALoadItemDefinition::FakeLoadingTime_);
    type.Field("FakeLoadingTimeDuration", &ALoadItemDefinition::FakeLoadingTimeDuration_);
    type.Field("Dependencies", &ALoadItemDefinition::Dependencies_);
    type.Field("WaitingTerm", &ALoadItemDefinition::WaitingTerm_);
}

void ALoadItemDefinition::Initialize() {
    ALoadStepDefinition::Initialize();
    currentLoadProgress_ = 0;
    currentState_ = LoadItemState::Pending;
}

Task<> ALoadItemDefinition::Load() {
    co_await WaitForDependencies();
    const double start = Time::RealNow();
    // Listeners run while the state is still Pending. Those of the completed signal likewise see
    // Loading, and IsLoaded() stays false until Complete().
    loadStartedSignal_.Dispatch(*this);
    currentState_ = LoadItemState::Loading;
    if (FakeLoadingTime_) StartFakeProgress(FakeLoadingTimeDuration_);

    co_await LoadContentIfValid();

    // Empties the member and kills the tween that it held, so that no fake value is written once
    // the content is there.
    std::exchange(fakeLoadingTimeTweener_, {}).Kill();
    loadCompletedSignal_.Dispatch(*this);
    currentState_ = LoadItemState::Completed;
    // Before the dependants go on, whose time is their own.
    loadTime_ = LoaderUtils::MillisecondsSince(start);
    Complete();
}

Task<> ALoadItemDefinition::LoadContentIfValid() {
    // An invalid item is logged and then passes for loaded: Load goes on to Complete(), so its
    // dependants don't wait forever.
    if (!IsValid()) co_return Debug::LogError("Load item '" + Name() + "' isn't valid!");
    // The game is captured at the start, so that the later check is about the game that began this
    // load and not about one that has replaced it.
    const auto isStillWanted = [game = AGame::Instance()] { return game && !GameRebootUtility::IsRebooting(); };
    try {
        co_await LoadContent(Bind<&ALoadItemDefinition::OnProgressUpdated>(this));
    } catch (...) {
        const std::exception_ptr cause = std::current_exception();
        // A catch handler can't contain a co_await, so a failure that a reboot has overtaken falls
        // out of it and meets the endless wait below.
        if (isStillWanted())
            throw Exception(Format("Load item '{0}' failed: {1}", UniqueID(), MessageOf(cause)), cause);
    }
    if (isStillWanted()) co_return;
    // A reboot has overtaken this load. Its outcome would start services that nobody wants, or count for the next load.
    // So it ends here: whoever awaits a task whose source is gone is dropped, and the coroutine freed.
    const Task<> never = TaskSource<>().GetTask();
    co_await never;
}

void ALoadItemDefinition::OnProgressUpdated(float progress) {
    // A report below the present value changes nothing: at 0.5, a report of 0.3 leaves 0.5.
    currentLoadProgress_ = std::max(currentLoadProgress_, progress);
    // The tween starts again from the new value with the time that it had left: one of 2 seconds
    // that has run for 0.5 goes on as one of 1.5, and still ends when planned.
    if (fakeLoadingTimeTweener_.IsActive() && progress < MAX_FAKE_PROGRESS)
        StartFakeProgress(fakeLoadingTimeTweener_.Duration() - fakeLoadingTimeTweener_.Elapsed());
}

void ALoadItemDefinition::StartFakeProgress(float seconds) {
    // The former tween has to go first, or two of them would write the same progress.
    fakeLoadingTimeTweener_.Kill();
    const Property<float> progress{this, [this] { return currentLoadProgress_; },
                                   [this](float value) { currentLoadProgress_ = value; }};
    fakeLoadingTimeTweener_ = Tweens::To(progress, MAX_FAKE_PROGRESS, seconds);
}

float ALoadItemDefinition::GetLoadingProgress() const {
    return IsLoaded() ? 1 : std::clamp(GetLoadingProgressRaw(), 0.0f, MaxUnfinishedProgress);
}

std::string ALoadItemDefinition::GetLoadingDetail() const {
    const std::string id = HT::Yellow(UniqueID());
    if (!IsValid()) return Format("{0} - {1}", HT::Red("Invalid").ToString(), id);
    const std::string percent = Format("{0:00}%", GetLoadingProgress() * 100);
    return Format("{0} {1} - {2}", LoadItemStateExtensions::GetColoredShortString(currentState_),
                  IsLoaded() ? HT::Lime(percent).ToString() : percent, id);
}

void ALoadItemDefinition::SortingPreparedGroup(const Ref<LoadGroupDefinition>& group) {
    sortingPreparedGroup_ = group;
}

ALoadItemDefinition::List ALoadItemDefinition::GetSortingDependencies() const {
    // A copy, so that the authored list stays as it is. An item that is both a dependency of its
    // own and in such a group appears twice.
    List dependencies = Dependencies_;
    if (!sortingPreparedGroup_) {
        Debug::LogError("Load item '" + Name() + " has no prepared sorting group, is it assigned to a group?']");
        return dependencies;
    }
    for (const Ref<LoadGroupDefinition>& group : sortingPreparedGroup_->Dependencies())
        if (group) dependencies.insert(dependencies.end(), group->LoadItems().begin(), group->LoadItems().end());
    return dependencies;
}

// Knows direct dependencies alone and calls other pairs equal, so the order isn't transitive. If A
// depends on B and B on C, A against B gives -1, but A against C gives 0.
int ALoadItemDefinition::CompareTo(const Ref<ALoadItemDefinition>& other) const {
    if (other == this) return 0;
    if (!other) return 1;
    if (DependsOn(*other)) return -1;
    return other->DependsOn(*this) ? 1 : 0;
}

bool ALoadItemDefinition::DependsOn(const ALoadItemDefinition& other) const {
    return std::ranges::any_of(Dependencies_, [&](const auto& dependency) { return dependency == &other; });
}

} // namespace Qorv
