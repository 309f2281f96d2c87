/*
 * Decides when to propose sharing the game, carries out a share and pays its reward once. A share
 * goes to the platform's sheet, or to the clipboard if there is no sheet service, and its result
 * goes first to the global events and then to the caller's callback. Paying is a separate step, in
 * which TryGrantReward checks the state again. What has been shown, seen and received is held in
 * persistent variables of the config; where an event follows a change, the variable is written
 * first.
 */
#include "game/progression/share/ShareGameManager.h"

#include "engine/app/Application.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/progression/share/ShareGameConfig.h"

namespace Entities {
namespace {

// The reward makes a difference only to a share that is known to have happened. Unknown stays
// Unknown, which ShouldGrantReward accepts. A value outside the three cases gives no result, and
// ShareThroughSheet then logs it instead of reporting.
std::optional<ShareGameResult> ResultOf(ShareOutcome outcome, bool isWithReward) {
    using enum ShareGameResult;
    switch (outcome) {
    case ShareOutcome::Shared: return isWithReward ? SharedWithReward : SharedWithoutReward;
    case ShareOutcome::NotShared: return Canceled;
    case ShareOutcome::Unknown: return Unknown;
    }
    return std::nullopt;
}

void Report(ShareGameResult result, const Action<ShareGameResult>& resultCallback) {
    AGame::GlobalEventAggregator()->Trigger(EventShareGameResult{.Result = result});
    resultCallback(result);
}

} // namespace

REGISTER_ENUM(ShareGameResult, Unknown, SharedWithReward, SharedWithoutReward, CopiedToClipboardWithReward,
              CopiedToClipboardWithoutReward, Canceled, Ignored);
REGISTER_TYPE(ShareGameManager);

void ShareGameManager::Describe(TypeBuilder<ShareGameManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("Config", &ShareGameManager::Config_).Required();
    type.Field("WindowDefinition", &ShareGameManager::WindowDefinition_);
    type.Field("RewardClaimMetaData", &ShareGameManager::RewardClaimMetaData_);
    type.Field("LinkCopiedToClipboardTerm", &ShareGameManager::LinkCopiedToClipboardTerm_);
}

bool ShareGameManager::HasShownPopUp() const {
    return Config_->HasShownPopupVariable().GetValue();
}

void ShareGameManager::HasShownPopUp(bool hasShown) {
    Config_->HasShownPopupVariable().SetValue(hasShown);
}

bool ShareGameManager::HasReceivedReward() const {
    return Config_->HasReceivedRewardVariable().GetValue();
}

void ShareGameManager::HasReceivedReward(bool hasReceived) {
    Config_->HasReceivedRewardVariable().SetValue(hasReceived);
}

bool ShareGameManager::HasSeenShareWindow() const {
    return Config_->HasSeenShareWindowVariable().GetValue();
}

void ShareGameManager::HasSeenShareWindow(bool hasSeen) {
    Config_->HasSeenShareWindowVariable().SetValue(hasSeen);
}

bool ShareGameManager::IsSharingEnabled() const {
    return ConditionExtensions::TryEvaluate(Config_->SharingEnabled());
}

bool ShareGameManager::IsRewardAvailable() const {
    return ConditionExtensions::TryEvaluate(Config_->CanGrantRewardCondition()) && !HasReceivedReward() &&
           Config_->ShareReward();
}

bool ShareGameManager::TryShowShareGameWindowAfterLevel() {
    if (!IsReadyToShowAfterLevel()) return false;
    ShowShareGameWindow();
    return true;
}

bool ShareGameManager::TryShowShareGameWindowAfterEvolution() {
    if (!IsReadyToShowAfterEvolution()) return false;
    ShowShareGameWindow();
    return true;
}

// HasShownPopUp makes this a one-time proposal: once OnWindowOpened has set it, this stays false
// until the flag is cleared.
bool ShareGameManager::IsReadyToShowAfterLevel() const {
    return IsSharingEnabled() && IsRewardAvailable() && !HasShownPopUp() &&
           ConditionExtensions::TryEvaluate(Config_->ShowConditionAfterLevel());
}

// Leaves HasShownPopUp out, so this proposal can come again for as long as its condition holds and
// the reward is available.
bool ShareGameManager::IsReadyToShowAfterEvolution() const {
    return IsSharingEnabled() && IsRewardAvailable() &&
           ConditionExtensions::TryEvaluate(Config_->ShowConditionAfterEvolution());
}

void ShareGameManager::ShowShareGameWindow() {
    // The flag and the event wait for the callback, so that a mere request doesn't count as shown.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(WindowDefinition_, {}, {},
                                                      Bind<&ShareGameManager::OnWindowOpened>(this));
}

void ShareGameManager::OnWindowOpened(const Ref<WindowDetail>&) {
    // Comes before the event, because ShareGameButtonActivator reads the flag again when it hears
    // of the opening.
    HasShownPopUp(true);
    AGame::GlobalEventAggregator()->Trigger(EventShareGameWindowOpened{.IsRewardAvailable = IsRewardAvailable()});
}

void ShareGameManager::Share(const Action<ShareGameResult>& resultCallback) {
    // Read once, so that the click event and the result agree even if the reward's state changes
    // while the sheet is open.
    const bool isWithReward = IsRewardAvailable();
    AGame::GlobalEventAggregator()->Trigger(EventShareGameClicked{.WithReward = isWithReward});
    if (const auto sheet = AGame::Service<IShareSheet>())
        ShareThroughSheet(sheet, isWithReward, resultCallback).Forget();
    else
        Report(CopyToClipboard(isWithReward), resultCallback);
}

// Takes its arguments by value: Share may have returned long before the sheet answers, and a
// reference to its callback could dangle by then.
Task<> ShareGameManager::ShareThroughSheet(Ref<IShareSheet> sheet, bool isWithReward,
                                           Action<ShareGameResult> resultCallback) {
    const ShareOutcome outcome =
        co_await sheet->Share(Config_->ShareMessage(), Application::ProductName(), NativeShare::PlainText);
    if (const auto result = ResultOf(outcome, isWithReward))
        Report(*result, resultCallback);
    else
        Debug::LogErrorFormat("Unknown share result: {0}", outcome);
}

ShareGameResult ShareGameManager::CopyToClipboard(bool isWithReward) {
    Device::Clipboard(Config_->ShareMessage());
    Device::ShowToast(LinkCopiedToClipboardTerm_);
    return isWithReward ? ShareGameResult::CopiedToClipboardWithReward
                        : ShareGameResult::CopiedToClipboardWithoutReward;
}

// Has no callback to call, so only listeners to the event learn of it.
void ShareGameManager::ReportIgnored() {
    AGame::GlobalEventAggregator()->Trigger(EventShareGameResult{.Result = ShareGameResult::Ignored});
}

bool ShareGameManager::TryGrantReward() {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!IsRewardAvailable() || !claimer) return false;
    if (!claimer->TryClaim(Config_->ShareReward()->CreateReward(), RewardClaimMetaData_)) return false;
    // Set only once the claimer has taken the reward, so a refusal leaves it available. It is also
    // set before the event, so that a listener asking IsRewardAvailable already gets false.
    HasReceivedReward(true);
    AGame::GlobalEventAggregator()->Trigger(EventShareGameRewardClaimed{});
    return true;
}

} // namespace Entities
