/*
 * Tests the signals, weak listeners and promises through the order in which their listeners run.
 * Most listeners are Ears that append to one string, so a single comparison shows who was called,
 * when and with which value. Where the end of a frame matters, a TestGame supplies the game
 * manager and RunFrames moves time on.
 */
#include "framework/core/signals/ConsumableSignal.h"
#include "framework/core/signals/SafeSignal.h"
#include "framework/core/signals/SignalWithEOF.h"
#include "framework/core/signals/WeakPromise.h"
#include "framework/utils/runtime/MavrikUtils.h"
#include "testing/TestGame.h"

using namespace Qorv;
using testing::ElementsAre;

namespace {

// An Object, so that Bind can target it and weak listeners can notice its end. The string is held
// by reference and must outlive the Ear.
struct Ear : Object {
    Ear(std::string& heard, char mark) : heard(heard), mark(mark) {}
    void Hear(int value) { heard += Format("{0}{1} ", mark, value); }
    void HearEnd() { heard += "end "; }

    std::string& heard;
    char mark;
};

} // namespace

// Ordinary listeners hear 1 and 2 at once, while the waiting arguments are overwritten, so the end
// of the frame brings only e2. The dispatch of 3 made during that delivery is heard at once as n3,
// but its e3 waits for the next frame.
TEST(SignalWithEOF, ABurstBecomesOneCallWithTheLastValue) {
    TestGame game;
    std::string heard;
    SignalWithEOF<int> signal;
    signal.AddListener(Bind<&Ear::Hear>(New<Ear>(heard, 'n')));
    signal.AddEOFListener(Bind<&Ear::Hear>(New<Ear>(heard, 'e')));
    signal.AddEOFListener([&](int value) {
        // The condition keeps the listener from dispatching again on 3, which would go on frame
        // after frame.
        if (value == 2) signal.Dispatch(3);
    });
    signal.Dispatch(1);
    signal.Dispatch(2);
    game.RunFrames();
    EXPECT_EQ(heard, "n1 n2 e2 n3 ");
    game.RunFrames(2);
    EXPECT_EQ(heard, "n1 n2 e2 n3 e3 ");
}

// The listeners are looked up at delivery, not at dispatch. Removing them all leaves the waiting
// argument in place, so b, added later, still hears 1.
TEST(SignalWithEOF, WhoListensAtTheEndOfTheFrameHears) {
    TestGame game;
    std::string heard;
    SignalWithEOF<int> signal;
    signal.AddEOFListener(Bind<&Ear::Hear>(New<Ear>(heard, 'a')));
    signal.Dispatch(1);
    signal.RemoveAllListeners();
    signal.AddEOFListener(Bind<&Ear::Hear>(New<Ear>(heard, 'b')));
    game.RunFrames();
    EXPECT_EQ(heard, "b1 ");
}

TEST(SignalWithEOF, WithoutAGameManagerEverybodyHearsAtOnce) {
    int calls = 0;
    SignalWithEOF<> signal;
    signal.AddEOFListener([&] { ++calls; });
    signal.Dispatch();
    EXPECT_EQ(calls, 1);
}

// The faulty listener stays registered, so two dispatches log two errors. The once listener runs
// after the permanent ones and is cleared after the first dispatch, hence a single o1.
TEST(SafeSignal, AFaultyListenerIsLoggedAndTheOthersRun) {
    TestWorld world;
    std::string heard;
    SafeSignal<int> signal;
    signal.AddListener([](int) { throw IOException("deaf"); });
    signal.AddListener(Bind<&Ear::Hear>(New<Ear>(heard, 'a')));
    signal.AddOnce(Bind<&Ear::Hear>(New<Ear>(heard, 'o')));
    signal.Dispatch(1);
    signal.Dispatch(2);
    EXPECT_EQ(heard, "a1 o1 a2 ");
    EXPECT_THAT(world.TakeErrors(), ElementsAre("IOException: deaf", "IOException: deaf"));

    signal.SetListener(Bind<&Ear::Hear>(New<Ear>(heard, 's')));
    signal.Dispatch(3);
    EXPECT_EQ(heard, "a1 o1 a2 s3 ");
}

TEST(ConsumableSignal, TheFirstYesInPriorityOrderEndsTheDispatch) {
    std::vector<int> asked;
    ConsumableSignal signal;
    // The second 3 finds its priority taken and is not added. Then -1 declines and 3 accepts, so
    // neither 5 nor the base listener is asked.
    for (const int priority : {5, -1, 3, 3})
        signal.AddListener([&asked, priority] { return asked.emplace_back(priority) == 3; }, priority);
    signal.AddBaseListener([](BaseSignal&, std::span<const Any>) { ADD_FAILURE(); });
    EXPECT_TRUE(signal.Dispatch());
    EXPECT_THAT(asked, ElementsAre(-1, 3));
}

TEST(WeakEvent, CallsTheLivingNewestFirstAndRefusesLambdas) {
    std::string heard;
    const auto first = New<Ear>(heard, 'a'), second = New<Ear>(heard, 'b');
    WeakEvent<int> event;
    event.Register(Bind<&Ear::Hear>(first));
    event.Register(Bind<&Ear::Hear>(second));
    // Nothing else owns this Ear, so it is dead as soon as the statement ends, and the next
    // registration clears it out.
    event.Register(Bind<&Ear::Hear>(New<Ear>(heard, 'x')));
    EXPECT_FALSE(event.RegisterUnique(Bind<&Ear::Hear>(first)));
    EXPECT_THROW(event.Register([](int) {}), InvalidOperationException);
    event.Dispatch(1);
    EXPECT_EQ(heard, "b1 a1 ");
    EXPECT_EQ(event.ListenerCount(), 2);
}

TEST(WeakDelegate, AWrapperFallsBackOnceItsTargetIsGone) {
    std::string heard;
    auto ear = New<Ear>(heard, 'a');
    const auto wrapper = WeakDelegate<void(int)>::Wrap(Bind<&Ear::Hear>(ear), [&] { heard += "gone"; });
    wrapper(1);
    // Drops the last strong reference; the wrapper holds only a weak one.
    ear = nullptr;
    wrapper(2);
    EXPECT_EQ(heard, "a1 gone");
}

TEST(WeakPromise, KeepsItsFirstValueForLateListeners) {
    std::string heard;
    const auto ear = New<Ear>(heard, 'a');
    const auto promise = New<WeakPromise<int>>();
    const auto wait = New<WaitForPromise>(promise);
    // The repeated Then registers nothing new, so a5 appears once.
    promise->Then(Bind<&Ear::Hear>(ear)).Then(Bind<&Ear::Hear>(ear)).Finally(Bind<&Ear::HearEnd>(ear));
    EXPECT_TRUE(wait->KeepWaiting());
    promise->Dispatch(5);
    promise->Dispatch(7);
    // A lambda is accepted here because the promise is already fulfilled: it is called at once
    // with the kept 5 and never stored.
    promise->Then([&](int value) { heard += ToText(value); });
    EXPECT_EQ(heard, "a5 end 5");
    EXPECT_FALSE(wait->KeepWaiting());
}

TEST(MavrikUtils, OnlyTheFirstNewsFinishesTheTask) {
    Signal<int, std::string> signal;
    const auto dispatched = MavrikUtils::Await(signal);
    signal.Dispatch(1, "a");
    EXPECT_EQ(signal.ListenerCount(), 0);
    EXPECT_EQ(dispatched.Result(), std::tuple(1, "a"));

    const auto called = MavrikUtils::WaitForCallback<int>([](const Action<int>& done) {
        done(1);
        done(2);
    });
    EXPECT_EQ(called.Result(), 1);
}
