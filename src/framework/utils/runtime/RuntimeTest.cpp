#include "framework/utils/runtime/CallbackPromise.h"
#include "framework/utils/runtime/Singleton.h"
#include "framework/utils/runtime/WaitForFrames.h"
#include "testing/TestWorld.h"

using namespace Qorv;

namespace {

struct Mixer : Singleton<Mixer> {};

} // namespace

TEST(Singleton, ANewerOneReplacesTheOlderWithoutEndingTheKind) {
    TestWorld world;
    const Ref<Mixer> older = Mixer::GetInstance();
    EXPECT_EQ(older->Name(), "(singleton) Mixer");

    const Ref<Mixer> newer = world.Add<Mixer>();
    world.RunFrames();
    EXPECT_THAT(world.TakeErrors(), testing::ElementsAre("[Singleton] An instance of \"Mixer\" was already created"));
    EXPECT_FALSE(older);
    EXPECT_EQ(Mixer::GetInstance(), newer);
    newer->DestroyTemporarily();
}

TEST(CallbackPromise, RunsByPriorityAndLatecomersAtOnce) {
    std::vector<int> order;
    CallbackPromise promise;
    for (const int priority : {500, -1000, 0})
        promise.OnFulfilled([&order, priority] { order.push_back(priority); }, priority);
    promise.OnFulfilled(nullptr);
    promise.DispatchCallbacks();
    promise.OnFulfilled([&] { order.push_back(1); }, CallbackPriority::MaxPriority);
    EXPECT_THAT(order, testing::ElementsAre(-1000, 0, 500, 1));
}

TEST(CallbackPromise, WhatACallbackAddsIsCalledToo) {
    std::string order;
    CallbackPromise promise;
    promise.OnFulfilled([&] {
        order += "a";
        promise.OnFulfilled([&] { order += "c"; }, CallbackPriority::MaxPriority);
    });
    promise.OnFulfilled([&] { order += "b"; });
    promise.DispatchCallbacks();
    EXPECT_EQ(order, "abc");
}

TEST(WaitForFrames, LastsAsManyFramesAsItSays) {
    TestWorld world;
    const Task<> wait = AsTask(Wait::For(New<WaitForFrames>(2)));
    world.RunFrames();
    EXPECT_FALSE(wait.IsDone());
    world.RunFrames();
    EXPECT_TRUE(wait.IsDone());
}
