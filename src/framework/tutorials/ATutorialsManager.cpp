/*
 * Starts a tutorial by copying the template controller into the top UI layer, then passes skip and
 * cancel on to that copy. The reference to the copy doubles as the sign that a tutorial is
 * running: no method here resets it, so the tutorial counts as active for as long as the reference
 * tests true. While it does, further starts are refused.
 */
#include "framework/tutorials/ATutorialsManager.h"

#include "engine/canvas/RectTransform.h"
#include "engine/reflection/Describe.h"
#include "framework/tutorials/ATutorialController.h"
#include "framework/tutorials/TutorialFlag.h"
#include "framework/tutorials/TutorialsAnalyticsModule.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(ATutorialsManager);

void ATutorialsManager::Describe(TypeBuilder<ATutorialsManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Requires<TutorialsAnalyticsModule>();
    type.Field("TutorialTembrel", &ATutorialsManager::TutorialTembrel_);
}

bool ATutorialsManager::TryStartTutorialIfReady(const Ref<ATutorialStepList>& stepList,
                                                const Action<>& finishCallback) {
    return stepList && stepList->IsReadyToStart() && TryStartTutorial(stepList, finishCallback);
}

bool ATutorialsManager::TryStartTutorial(const Ref<ATutorialStepList>& stepList, const Action<>& finishCallback) {
    // A refused start changes nothing, and its finish callback is dropped without being called.
    if (!TutorialTembrel_ || !stepList || IsTutorialActive()) return false;
    tutorialInstance_ = Instantiate(TutorialTembrel_, AGame::Service<WindowManager>()->TopUI());
    tutorialInstance_->TutorialStepList(stepList);
    // The reference is already set at this point, so a start attempted from within Initialize is
    // refused.
    tutorialInstance_->Initialize(finishCallback);
    return true;
}

void ATutorialsManager::SkipCurrentTutorial() {
    if (IsTutorialActive()) tutorialInstance_->Skip();
}

void ATutorialsManager::SkipAllTutorials() {
    // Flags go first, so whatever reacts to the skip already finds them set.
    SetAllTutorialFlagsCompleted(true);
    SkipCurrentTutorial();
}

void ATutorialsManager::CancelCurrentTutorial() {
    if (IsTutorialActive()) tutorialInstance_->Cancel();
}

bool ATutorialsManager::HasAnyUncompletedTutorials() const {
    // Stops at the first open flag; with no flags at all the answer is false.
    return std::ranges::any_of(GetAllTutorialFlags(),
                               [this](const Ref<TutorialFlag>& flag) { return !IsTutorialFlagCompleted(flag); });
}

void ATutorialsManager::SetAllTutorialFlagsCompleted(bool completed) {
    for (const Ref<TutorialFlag>& flag : GetAllTutorialFlags())
        SetTutorialFlagCompleted(flag, completed);
}

Ref<ATutorialStepList> ATutorialsManager::CurrentTutorialStepList() const {
    return IsTutorialActive() ? tutorialInstance_->TutorialStepList() : nullptr;
}

} // namespace Qorv
