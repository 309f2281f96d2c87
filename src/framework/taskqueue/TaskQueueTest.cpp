/*
 * Fills queues with small jobs that each append a letter to a shared string, so that order,
 * skipping and the end of a run can be read from it. The fixture builds one queue that starts when
 * its view shows, and most of its tests need only that call and a few frames. The window tests
 * boot the whole game, since they depend on real windows, their closing animation or the clock.
 */
#include "engine/base/Clock.h"
#include "engine/reflection/Describe.h"
#include "framework/taskqueue/TaskQueueDefinition.h"
#include "framework/taskqueue/WaitTasks.h"
#include "framework/taskqueue/WindowPopupTask.h"
#include "framework/view/behaviours/ViewIdentifier.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/animation/AWindowAnimationController.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Letters stand in the order in which the jobs started. Show empties it, so what comes later
// belongs to later frames.
std::string done;

struct Switch : Object, virtual ICondition {
    bool Evaluate() const override { return isOn; }
    bool isOn = false;
};

// Notes its letter, and then does its job.
class Job : public AQueueableTask {
public:
    using Work = std::function<Task<>()>;

    Job(char letter, int priority = 0, Work work = {}, Ref<ICondition> condition = nullptr)
        : AQueueableTask(priority), letter_(letter), work_(std::move(work)) {
        Condition_ = std::move(condition);
    }

    Task<> Execute(CancellationToken) override {
        // Noted before the work, so a job that waits or throws leaves its letter too.
        done += letter_;
        // Without work the task counts as finished at once, which lets a run of such jobs complete
        // within one call of Show.
        return work_ ? work_() : Task<>();
    }

private:
    char letter_;
    Work work_;
};

Task<> OneFrame() {
    return AsTask(Wait::NextFrame());
}

class TaskQueue : public testing::Test {
protected:
    TaskQueue() {
        done.clear();
        Assets::Define("test/view", R"({"$type": "ViewIdentifier"})");
        Assets::Define("test/category", R"({"$type": "TaskQueueCategoryDefinition"})");
        Assets::Define("test/queue", R"({"$type": "TaskQueueDefinition", "Category": "test/category",
            "Triggers": [{"$type": "ViewVisibilityQueueTrigger", "View": "test/view"}]})");
        view = Assets::Load<ViewIdentifier>("test/view");
        queue = Assets::Load<TaskQueueDefinition>("test/queue");
        // Registers the trigger with the view; without it, Show would start nothing.
        queue->Initialize();
    }

    // Returns only what ran before the first wait.
    std::string Show() {
        view->OnShow();
        return std::exchange(done, {});
    }

    TestGame game;
    Ref<ViewIdentifier> view;
    Ref<TaskQueueDefinition> queue;
};

TEST_F(TaskQueue, RunsByPriorityAndKeepsAOnceTaskUntilItHasRun) {
    const auto allowed = New<Switch>();
    queue->AddTask(New<Job>('a', 5), false);
    // The lowest possible priority puts b first although it was added second. The others share
    // priority 5 and keep the order a, c, d; c is skipped while its switch is off, which gives
    // "bad". Once allowed it runs between a and d, and by then b has been used up.
    queue->AddTask(New<Job>('b', std::numeric_limits<int>::min()), true);
    queue->AddTask(New<Job>('c', 5, nullptr, allowed), true);
    queue->AddTask(New<Job>('d', 5), false);
    EXPECT_EQ(Show(), "bad");
    allowed->isOn = true;
    EXPECT_EQ(Show(), "acd");
    EXPECT_EQ(Show(), "ad");
}

TEST_F(TaskQueue, AFailureIsLoggedAndAnInterruptionEndsTheRun) {
    queue->AddTask(New<Job>('a', 0, []() -> Task<> { throw IOException("Jammed."); }), true);
    queue->AddTask(New<Job>('b', 0, []() -> Task<> { throw InterruptQueueException(); }), true);
    queue->AddTask(New<Job>('c'), true);
    // The failure of a doesn't stop b, but the interruption by b keeps c from starting. As c was
    // not reached, it is still in the queue for the next show, while a and b are gone.
    EXPECT_EQ(Show(), "ab");
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Jammed.")));
    EXPECT_EQ(Show(), "c");
}

TEST_F(TaskQueue, ARunEndsWhenItsViewHidesOrItIsCancelled) {
    queue->AddTask(New<Job>('a', 0, &OneFrame), false);
    queue->AddTask(New<WaitForSecondsTask>(), false);
    queue->AddTask(New<Job>('b'), false);
    EXPECT_EQ(Show(), "a");
    view->OnHide();
    // The frame that a waits for passes, and the trigger then finds the view hidden, so the
    // waiting task isn't started.
    game.RunFrames();
    EXPECT_FALSE(queue->IsExecuting());

    EXPECT_EQ(Show(), "a");
    game.RunSeconds(0.5);
    // This falls into the waiting task, which cuts itself short, so the run is over by the next
    // line.
    queue->CancelExecution();
    EXPECT_FALSE(queue->IsExecuting());

    view->OnShow();
    game.RunSeconds(1.1);
    // Had the cancelled run still reached b, there would be a letter before this "ab".
    EXPECT_EQ(done, "ab");
}

TEST_F(TaskQueue, ACategoryRunsOneQueueAtATimeAndIsFreedWhenATaskIsDropped) {
    // Based on the first queue, it shares the category, the view and thus the trigger's signal, so
    // each show reaches both queues.
    Assets::Define("test/other", R"({"$base": "test/queue"})");
    const auto other = Assets::Load<TaskQueueDefinition>("test/other");
    other->Initialize();
    other->AddTask(New<Job>('o'), false);
    // Optional, so that the source can be destroyed while the job still waits for it.
    std::optional<TaskSource<>> never(std::in_place);
    queue->AddTask(New<Job>('a', 0, [&] { return never->GetTask(); }), true);
    EXPECT_EQ(Show(), "a");
    // The first queue is still running and holds the category, so neither of the two can start.
    EXPECT_EQ(Show(), "");
    never.reset();
    // Dropping the job has ended its run and freed the category. The first queue has no task left,
    // as its only one was added once, so just the other leaves a letter.
    EXPECT_EQ(Show(), "o");
}

TEST_F(TaskQueue, ARebootEndsTheRun) {
    queue->AddTask(New<Job>('a', 0, &OneFrame), false);
    queue->AddTask(New<Job>('b'), false);
    Show();
    game.Reboot();
    // Show has taken the a, so an empty string means that b didn't start after the reboot.
    EXPECT_EQ(done, "");
}

TEST_F(TaskQueue, ARunFromBeforeARebootNeitherGoesOnNorEndsTheNext) {
    const TaskSource<> oldWork;
    queue->AddTask(New<Job>('a', 0, [&] { return oldWork.GetTask(); }), false);
    queue->AddTask(New<Job>('b'), false);
    Show();
    // The same order as in TaskQueueInitializer, but without a real reboot, so that the old job
    // stays alive and can finish later. It also discards the added a and b.
    queue->Category()->Initialize();
    queue->Initialize();
    queue->AddTask(New<Job>('c', 0, &OneFrame), false);
    EXPECT_EQ(Show(), "c");
    // Wakes the old run while c is still waiting for its frame. Its token is cancelled, so b
    // doesn't start, and its end must not clear the newer run.
    oldWork.TrySetResult();
    EXPECT_EQ(done, "");
    EXPECT_TRUE(queue->IsExecuting());
}

// Opens at once but takes half a second to close, which leaves time between a window that is
// closing and one that is closed.
class SlowCurtain : public AWindowAnimationController {
    bool IsAnimating() const override { return false; }
    void SetToOpenedState() override {}
    void SetToClosedState() override {}
    void FinishAnimation() override {}
    Task<bool> AnimateOpen() override { co_return true; }
    Task<bool> AnimateClose() override {
        co_await Wait::Seconds(0.5);
        co_return true;
    }
};
REGISTER_TYPE(SlowCurtain);

class Notice : public WindowController<> {};
REGISTER_TYPE(Notice);

TEST(WindowTasks, TheNextTaskStartsWhenTheWindowIsClosingOrClosed) {
    BootedGame game;
    Assets::Define("test/notice", R"({"rect": {}, "components": [{"$type": "Notice"}, {"$type": "SlowCurtain"}]})");
    Assets::Define("test/window", R"({"$type": "WindowDefinition", "ID": "n", "TembrelReference": "test/notice"})");
    const auto window = Assets::Load<WindowDefinition>("test/window");
    const auto queue = Assets::Load<TaskQueueDefinition>("queues/main-menu");

    for (const bool waitsForAnimation : {false, true}) {
        game.RunSeconds(0.5); // The queue's last run ends.
        done.clear();
        // Everything is added once, so the second round starts without leftovers of the first.
        queue->AddTask(New<WindowPopupTask>(0, window, waitsForAnimation), true);
        queue->AddTask(New<Job>('a'), true);
        queue->AddTask(New<WaitForWindowClosingTask>(), true);
        queue->AddTask(New<Job>('b'), true);
        queue->TryStartExecution();
        game.RunSeconds(1);
        EXPECT_EQ(done, "");
        ASSERT_TRUE(AGame::Service<WindowManager>()->CloseWindow(window));
        game.RunSeconds(0.2);
        // At 0.2 of the 0.5 seconds the window is still closing. Without waiting for the
        // animation, the pop-up task is over and a has run, while the next task holds b back. With
        // it, the pop-up task itself still waits.
        EXPECT_EQ(done, waitsForAnimation ? "" : "a");
        game.RunSeconds(0.5);
        EXPECT_EQ(done, "ab");
    }
}

TEST(WindowTasks, AWindowThatOpensAsTheGameQuitsIsGivenBack) {
    const auto objectsLeft = [](const char* window) {
        {
            BootedGame game;
            // Not awaited, so the game is torn down at the end of this block while the window is
            // still opening. The count is taken after that.
            New<WindowPopupTask>(0, Assets::Load<WindowDefinition>(window), true)->Execute({}).Forget();
        }
        return Object::CountInMemory();
    };
    // The first round sets the measure, so objects that stay in memory after a first use don't
    // count as a leak; only growth in the second does.
    const std::size_t before = objectsLeft("windows/settings");
    EXPECT_EQ(objectsLeft("windows/settings"), before);
}

TEST(WindowTasks, AGatedWindowOpensOnceInItsPeriodEvenAcrossSessions) {
    // Hours since the start, each with a newly booted game. With a gate of one day, 23 is too
    // early and 25 is late enough. At 26 only one hour has passed since the last opening, so the
    // period counts from that and not from the first.
    for (const auto& [hours, opens] : {std::pair(0, true), {23, false}, {25, true}, {26, false}}) {
        BootedGame game;
        Clock::StopAt(DateTime(2030, 1, 7).AddHours(hours));
        Assets::Define("test/notice", R"({"rect": {}, "components": [{"$type": "Notice"}]})");
        Assets::Define("test/queue", R"({"$type": "TaskQueueDefinition", "Category": {}, "Tasks": [
            {"$type": "TimeGatedWindowPopupTask", "TimerId": "notice", "GateTimeSpan": "1.00:00:00",
             "WindowDefinition": {"ID": "n", "TembrelReference": "test/notice"}}]})");
        Assets::Load<TaskQueueDefinition>("test/queue")->TryStartExecution();
        game.RunFrames(3);
        EXPECT_EQ(bool(AGame::Service<WindowManager>()->GetTopWindow()), opens) << hours;
    }
}

} // namespace
} // namespace Qorv
