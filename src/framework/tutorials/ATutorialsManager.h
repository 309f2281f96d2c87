/*
 * Keeps the controller template and the copy made from it, and answers from that copy whether a
 * tutorial is active. The class stays abstract: a derived one lists the flags and reads and writes
 * each of them, and the bulk operations are built on that. The signals are handed out by
 * reference, so the code that raises them reaches them through the same accessors as the
 * listeners.
 */
#pragma once
// The base of a game's tutorials service. It runs them on a copy of its template, in the top layer; the game says where
// it keeps the flags.

#include "framework/core/services/AService.h"
#include "framework/tutorials/ITutorialsManager.h"

namespace Qorv {

class ATutorialController;

class ATutorialsManager : public ALoadableServiceManager<ITutorialsManager>, public virtual ITutorialsManager {
public:
    static void Describe(TypeBuilder<ATutorialsManager>& type);

    const Ref<ATutorialController>& TutorialTembrel() const { return TutorialTembrel_; }
    // Of the last start.
    const Ref<ATutorialController>& TutorialInstance() const { return tutorialInstance_; }

    bool TryStartTutorialIfReady(const Ref<ATutorialStepList>& stepList, const Action<>& finishCallback = {}) override;
    bool TryStartTutorial(const Ref<ATutorialStepList>& stepList, const Action<>& finishCallback = {}) override;
    void SkipCurrentTutorial() override;
    void SkipAllTutorials() override;
    void CancelCurrentTutorial() override;

    bool HasAnyUncompletedTutorials() const override;
    void SetAllTutorialFlagsCompleted(bool completed) override;
    // Returned by value, so a loop over the result isn't disturbed if setting a flag changes the
    // game's own list.
    virtual std::vector<Ref<TutorialFlag>> GetAllTutorialFlags() const = 0;

    bool IsTutorialActive() const override { return bool(tutorialInstance_); }
    Ref<ATutorialStepList> CurrentTutorialStepList() const override;
    Signal<>& TutorialInitialized() override { return tutorialInitialized_; }
    Signal<>& TutorialDeactivated() override { return tutorialDeactivated_; }
    Signal<const Ref<TutorialFlag>&>& TutorialCompleted() override { return tutorialCompleted_; }

protected:
    // The base has nothing to load and reports no progress.
    Task<> LoadRoutine(Action<float> progress) override { return {}; }

private:
    Ref<ATutorialController> TutorialTembrel_;
    Ref<ATutorialController> tutorialInstance_;
    Signal<> tutorialInitialized_, tutorialDeactivated_;
    Signal<const Ref<TutorialFlag>&> tutorialCompleted_;
};

} // namespace Qorv
