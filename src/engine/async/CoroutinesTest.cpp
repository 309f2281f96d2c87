/*
 * Runs routines and tasks in a TestWorld, which moves time on frame by frame, and checks when they
 * go on, what ends them and which errors get logged. Worker supplies the coroutines and records
 * their progress in its fields. Routines are started on the worker and advance with the frames,
 * while the task tests mostly complete, fail or cancel something by hand and look at the result
 * right after the call.
 */
#include "engine/async/HappensWithin.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Worker : Component {
    int steps = 0;
    // Stays -1 if the wait never ends, which the test of the waits uses as an expected value.
    int wokeInFrame = -1;
    RoutineHandle handle;

    Routine Sleep(Wait wait) {
        co_await wait;
        wokeInFrame = Time::FrameCount();
    }
    Routine Count() {
        while (true) {
            // The routine stops itself while it is running: it still gets to the co_await below
            // but isn't resumed from there.
            if (++steps == 10) handle.Stop();
            co_await Wait::NextFrame();
        }
    }
    Routine Fail() {
        co_await Wait::NextFrame();
        throw InvalidOperationException("inner");
    }
    Routine Nest() {
        co_await Fail();
        ++steps;
    }
    Task<int> Double(Task<int> input) {
        const int value = co_await input;
        ++steps;
        co_return 2 * value;
    }
};

TEST(Routine, EachWaitEndsInItsFrame) {
    struct Case {
        Wait wait;
        float timeScale;
        int frame;
    };
    // Frame 0 means that the wait didn't suspend at all. The world runs 60 frames a second, so a
    // scaled second takes 60 frames at scale 1, 30 at scale 2 and never ends at scale 0, where a
    // real second still takes 60.
    const Case cases[] = {
        {Wait::Frames(0), 1, 0},
        {Wait::While([] { return false; }), 1, 0},
        {Wait::Until([] { return true; }), 1, 1},
        {Wait::Frames(3), 1, 3},
        {Wait::Seconds(0), 0, 1},
        {Wait::Seconds(1), 1, 60},
        {Wait::Seconds(1), 2, 30},
        {Wait::Seconds(1), 0, -1},
        {Wait::RealSeconds(1), 0, 60},
    };
    for (const Case& each : cases) {
        // A new world for each case, so that its frames are counted from 0.
        TestWorld world;
        Time::Scale(each.timeScale);
        const Ref<Worker> worker = world.Add<Worker>();
        worker->StartRoutine(worker->Sleep(each.wait));
        world.RunSeconds(2);
        EXPECT_EQ(worker->wokeInFrame, each.frame) << "case " << &each - cases;
    }
}

TEST(Routine, OutlivesDisablingButNotDeactivationOrItsOwnStop) {
    TestWorld world;
    const Ref<Worker> worker = world.Add<Worker>();
    worker->StartRoutine(worker->Count());
    worker->Enabled(false);
    world.RunFrames(2);
    worker->GetObject().SetActive(false);
    worker->GetObject().SetActive(true);
    world.RunFrames(2);
    // One step at the start and one in each of the two frames while disabled make 3. Deactivation
    // ended the routine, and activating the object again doesn't revive it.
    EXPECT_EQ(worker->steps, 3);

    worker->handle = worker->StartRoutine(worker->Count());
    // Counting goes on from 3, and 20 frames would carry it well past 10 if the stop had no
    // effect.
    world.RunFrames(20);
    EXPECT_EQ(worker->steps, 10);
}

TEST(Routine, AnInnerFailureEndsTheOuterAndIsLoggedOnce) {
    TestWorld world;
    const Ref<Worker> worker = world.Add<Worker>();
    worker->StartRoutine(worker->Nest());
    world.RunFrames(3);
    // The step after the inner routine is never reached, and the single error shows that the outer
    // one doesn't log the failure again.
    EXPECT_EQ(worker->steps, 0);
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("inner")));
}

TEST(Task, GoesOnInsideTheCompletingCallEvenAfterItsObjectIsDestroyed) {
    TestWorld world;
    const Ref<Worker> worker = world.Add<Worker>();
    const TaskSource<int> source;
    // The tasks are chained, so 3 becomes 6 in the inner one and 12 in the outer.
    const Task<int> task = worker->Double(worker->Double(source.GetTask()));
    Destroy(&worker->GetObject());
    world.RunFrames(2);

    // No frame runs between this call and the result: both tasks finish inside it. The second
    // attempt is refused and changes nothing.
    EXPECT_TRUE(source.TrySetResult(3));
    EXPECT_FALSE(source.TrySetResult(4));
    EXPECT_EQ(task.Result(), 12);
}

TEST(Task, OneThatWaitsForADroppedSourceLetsGoOfItsObject) {
    TestWorld world;
    Scene::Active();
    const std::size_t before = Object::CountInMemory();
    {
        const Ref<Worker> worker = world.Add<Worker>();
        const TaskSource<int> source;
        // Both tasks wait for a source that goes away at the end of the block, so nothing can
        // complete them. The count afterwards shows that they don't keep the worker in memory.
        worker->Double(worker->Double(source.GetTask())).Forget();
        Destroy(&worker->GetObject());
    }
    world.RunFrames();
    EXPECT_EQ(Object::CountInMemory(), before);
}

TEST(Task, CancellingEndsTheWaitInsideTheCallAndIsNoError) {
    TestWorld world;
    const CancellationSource cancellation;
    const Task<> task = AsTask(Wait::Seconds(5).Unless(cancellation.Token()));
    task.Forget();
    cancellation.Cancel();
    // Thrown without a frame having run, so the wait ended inside Cancel. The world then runs past
    // the five seconds at which the wait would have ended by itself.
    EXPECT_THROW(task.Result(), OperationCanceledException);
    world.RunSeconds(6);
}

TEST(Task, AWaitWithADeadlineTellsWhetherItHappenedInTime) {
    TestWorld world;
    bool hasHappened = false;
    const auto wait = [&] { return HappensWithin(2, [&] { return hasHappened; }); };

    const Task<bool> late = wait();
    // After 1 of the 2 seconds the answer is open; after 2.5 it is false.
    world.RunSeconds(1);
    EXPECT_FALSE(late.IsDone());
    world.RunSeconds(1.5);
    EXPECT_FALSE(late.Result());

    const Task<bool> inTime = wait();
    hasHappened = true;
    world.RunFrames(2);
    EXPECT_TRUE(inTime.Result());
    // The condition already holds, so the task is done without a frame.
    EXPECT_TRUE(wait().IsDone());
}

TEST(Task, WhenAllFailsAtTheFirstFailureAndLogsTheLaterOnes) {
    TestWorld world;
    const TaskSource<> first, second, third;
    const Task<> all = WhenAll({first.GetTask(), second.GetTask(), third.GetTask()});
    first.TrySetResult();
    EXPECT_FALSE(all.IsDone());

    // The third failure ends the whole while the second is still pending. When that one fails too,
    // the result is already settled, so its error goes to the log.
    third.TrySetException(std::make_exception_ptr(IOException("early")));
    EXPECT_THROW(all.Result(), IOException);
    second.TrySetException(std::make_exception_ptr(IOException("late")));
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("late")));
}

} // namespace
} // namespace Engine
