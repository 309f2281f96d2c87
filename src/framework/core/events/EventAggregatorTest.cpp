/*
 * Checks the event bus by having handlers append a letter to a shared string, which after a
 * dispatch spells out who ran and in what order. The fixture gives each test a fresh bus and
 * string. Object records are checked by a coin count and the wait by the state of its task.
 */
#include "framework/core/events/EventAggregator.h"

#include "framework/core/events/WaitForEvent.h"
#include "testing/TestGame.h"

using namespace Qorv;

namespace {

struct Hit : IEvent {
    int damage = 0;
};

struct Loot : Object, IEvent {
    int coins = 0;
};
struct RareLoot : Loot {};

struct Bus : testing::Test {
    // A handler that notes its mark and then does something more.
    EventHandler<Hit> Add(char mark, Action<> more = {}, HandlerPriority priority = HandlerPriority::Normal) {
        const EventHandler<Hit> handler = [this, mark, more](Hit) {
            calls += mark;
            more();
        };
        bus.Register<Hit>(handler, priority);
        return handler;
    }

    std::string CallsOfADispatch() {
        bus.Trigger(Hit{});
        return std::exchange(calls, {});
    }

    EventAggregator bus;
    std::string calls;
};

} // namespace

TEST_F(Bus, CallsHighBeforeNormalAndTheNewestFirst) {
    Add('h', {}, HandlerPriority::High);
    Add('a');
    bus.RegisterOnce<Hit>([this](Hit) { calls += 'o'; });
    Add('b');
    EXPECT_EQ(CallsOfADispatch(), "hboa");
    EXPECT_EQ(CallsOfADispatch(), "hba");
    EXPECT_EQ(bus.GetNumberOfHandlers(), 3);
}

TEST_F(Bus, ChangesToTheWalkedGroupCountFromTheNextDispatch) {
    const auto older = Add('a');
    // The second Unregister finds nothing and must not lower the count again. While b runs, a is
    // still due and c isn't yet, hence "ba" and then "c".
    const auto newer = Add('b', [&] {
        bus.Unregister<Hit>(older);
        bus.Unregister<Hit>(older);
        Add('c');
    });
    EXPECT_EQ(CallsOfADispatch(), "ba");
    bus.Unregister<Hit>(newer);
    EXPECT_EQ(CallsOfADispatch(), "c");
    EXPECT_EQ(bus.GetNumberOfHandlers(), 1);
}

TEST_F(Bus, ANestedDispatchCallsNobodyTwiceForOneRecord) {
    const auto removed = Add('x');
    Add('a');
    // The outer b removes x and triggers again. The inner walk calls b, which returns early, then
    // a, but no x. The outer walk then goes on with a and x.
    Add('b', [&] {
        if (calls != "b") return;
        bus.Unregister<Hit>(removed);
        bus.Trigger(Hit{});
        calls += '|';
    });
    EXPECT_EQ(CallsOfADispatch(), "bba|ax");
}

TEST_F(Bus, AnExceptionLeavesNoRemovedHandlerBehind) {
    Add('a');
    const auto faulty = Add('f', [] { throw IOException(); });
    EXPECT_THROW(bus.Trigger(Hit{}), IOException);
    bus.Unregister<Hit>(faulty);
    // The f is left from the dispatch that threw, as the string wasn't emptied after it. This one
    // adds just the a.
    EXPECT_EQ(CallsOfADispatch(), "fa");
}

TEST_F(Bus, AStopEndsOneDispatchOnly) {
    Add('n');
    Add('a', {}, HandlerPriority::High);
    Action<> stop;
    Add(
        'b', [&] { std::exchange(stop, nullptr)(); }, HandlerPriority::High);
    // A stop goes by the record's type, so a fresh Hit will do. b clears the action before calling
    // it, so the third dispatch runs to the end.
    stop = [this] { bus.StopPropagation(Hit{}); };
    EXPECT_EQ(CallsOfADispatch(), "ba");
    stop = [this] { bus.StopPropagationImmediately(Hit{}); };
    EXPECT_EQ(CallsOfADispatch(), "b");
    EXPECT_EQ(CallsOfADispatch(), "ban");
}

TEST_F(Bus, ObjectRecordsAreSharedAndGoByTheirOwnClass) {
    bus.Register<Loot>([](Loot& loot) { loot.coins += 1; });
    bus.Register<RareLoot>([](RareLoot& loot) { loot.coins += 10; });
    const Ref<Loot> loot = New<RareLoot>();
    // The object is a RareLoot, so 10 coins are added and the Loot handler is passed over until
    // TriggerAs.
    bus.Trigger(loot);
    EXPECT_EQ(loot->coins, 10);
    bus.TriggerAs<Loot>(*loot);
    EXPECT_EQ(loot->coins, 11);
}

TEST(WaitForEvent, EndsWithTheNextRecordOfItsType) {
    TestGame game;
    const Task<> wait = AsTask(Wait::For(New<WaitForEvent<Hit>>()));
    game.RunFrames(2);
    EXPECT_FALSE(wait.IsDone());
    AGame::GlobalEventAggregator()->Trigger(Hit{.damage = 1});
    game.RunFrames();
    EXPECT_TRUE(wait.IsDone());
    EXPECT_EQ(AGame::GlobalEventAggregator()->GetNumberOfHandlers(), 0);
}
