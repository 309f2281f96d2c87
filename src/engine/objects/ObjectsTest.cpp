/*
 * Tests how references, callbacks, events, signals, promises and boxed values behave when targets
 * die or listeners come and go. A Bell adds up what it was rung with, and lambdas note their calls
 * in a vector, so a test can compare a sum or an order.
 */
#include "engine/base/Exceptions.h"
#include "engine/objects/Promise.h"
#include "engine/objects/Signal.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;

class IBell {
public:
    virtual ~IBell() = default;
    virtual void Ring(int times) = 0;
};

struct Bell : Object, virtual IBell {
    void Ring(int times) override { rings += times; }
    int rings = 0;
};

TEST(Ref, ADestroyedObjectReadsAsNoneButKeepsItsIdentity) {
    const Ref<Bell> bell = new Bell;
    const Ref<Bell> other = new Bell;
    const Ref<IBell> before = bell;
    Graveyard::Bury(*bell);
    Graveyard::Bury(*other);
    Graveyard::FreeUnpinned();

    // Finding a virtual base reads the object, which is freed by now. The conversion gets null
    // from Get instead and passes on the Life, so both interface Refs stay equal.
    const Ref<IBell> after = bell;
    EXPECT_TRUE(bell == nullptr && !before && !after);
    EXPECT_TRUE(before == after && bell != other);
    EXPECT_THROW(before->Ring(1), NullReferenceException);
}

TEST(Ref, ASharedObjectLivesUntilItsLastRefOrStrongCallback) {
    Ref<Bell> bell = New<Bell>();
    const WeakRef<IBell> observer = bell;
    Action<int> strong = Bind<&Bell::Ring>(bell);
    const Action<int> weak = Bind<&Bell::Ring>(bell).Weak();
    EXPECT_TRUE(strong == weak);

    bell = nullptr;
    EXPECT_TRUE(observer && weak);
    strong = nullptr;
    EXPECT_FALSE(observer || weak);
    weak(1);
}

TEST(Ref, APinKeepsTheMemoryOfADestroyedObject) {
    const std::size_t before = Object::CountInMemory();
    auto* bell = new Bell;
    std::optional<Pin> pin(std::in_place, *bell);
    Graveyard::Bury(*bell);
    Graveyard::FreeUnpinned();
    // Reading through the raw pointer is allowed only because the pin still keeps the memory.
    EXPECT_TRUE(bell->IsDestroyed());

    pin.reset();
    Graveyard::FreeUnpinned();
    EXPECT_EQ(Object::CountInMemory(), before);
}

// Such a listener could be added to an event, but never be taken away.
static_assert(!std::is_convertible_v<Action<const Object&>, Action<Object&>>);

TEST(Event, AllowsDuplicatesWhereASignalDoesNot) {
    Bell bell;
    Event<int> event;
    Signal<int> signal;
    for (int time = 0; time < 3; ++time) {
        event.Add(Bind<&Bell::Ring>(&bell));
        signal.AddListener(Bind<&Bell::Ring>(&bell));
    }
    event.Remove(Bind<&Bell::Ring>(&bell));
    event.Invoke(1);
    signal.Dispatch(10);
    // The event keeps two of its three additions and the signal just one, so the sum is 2 * 1 + 1
    // * 10.
    EXPECT_EQ(bell.rings, 12);
}

TEST(Signal, CallsItsFourSetsInOrder) {
    std::vector<std::string> calls;
    Signal<int> signal;
    // Added in the reverse of the calling order, so that the result can't come from the order of
    // adding.
    signal.AddBaseOnce([&](BaseSignal&, std::span<const Any>) { calls.push_back("base once"); });
    signal.AddBaseListener([&](BaseSignal&, std::span<const Any> boxed) { calls.push_back(boxed[0].ToString()); });
    signal.AddOnce([&](int) { calls.push_back("once"); });
    signal.AddListener([&](int) { calls.push_back("always"); });
    signal.Dispatch(1);
    signal.Dispatch(2);
    EXPECT_THAT(calls, ElementsAre("always", "once", "1", "base once", "always", "2"));
}

TEST(Signal, StillCallsAListenerRemovedOnTheWayButNeverADeadOne) {
    Bell removed;
    auto dying = std::make_unique<Bell>();
    Signal<int> signal;
    signal.AddListener([&](int) {
        signal.RemoveListener(Bind<&Bell::Ring>(&removed));
        dying.reset();
    });
    signal.AddListener(Bind<&Bell::Ring>(&removed));
    signal.AddListener(Bind<&Bell::Ring>(dying.get()));
    signal.Dispatch(1);
    signal.Dispatch(1);
    // The first dispatch walks the old list, so the removed bell still rings once, while the dead
    // one is passed over. The second dispatch no longer finds the removed one.
    EXPECT_EQ(removed.rings, 1);
    // The dead listener is still in the list but isn't counted, which leaves the lambda.
    EXPECT_EQ(signal.ListenerCount(), 1);
}

TEST(Promise, KeepsItsFirstOutcomeForLateListeners) {
    std::vector<int> heard;
    const auto promise = New<Promise<int>>();
    promise->Then([&](int value) { heard.push_back(value); }).Finally([&] { heard.push_back(0); });
    promise->Dispatch(1);
    promise->Dispatch(2);
    promise->ReportFail(std::make_exception_ptr(Exception()));
    promise->Then([&](int value) { heard.push_back(value); }).Fail([&](auto) { heard.push_back(-1); });
    // The first Dispatch gives 1 and 0, the late Then the last 1. The second Dispatch, the
    // ReportFail and the late Fail add nothing.
    EXPECT_THAT(heard, ElementsAre(1, 0, 1));
}

TEST(Any, ReadsObjectsByAnyInterfaceAndValuesExactly) {
    const Any object = New<Bell>();
    EXPECT_TRUE(object.Get<Ref<IBell>>());
    EXPECT_THROW(object.Get<int>(), InvalidCastException);
    EXPECT_FALSE(Any(1).Is<float>());
    EXPECT_EQ(Any("text").Get<std::string>(), "text");
    // An empty Any gives an empty Ref instead of throwing.
    EXPECT_FALSE(Any().Get<Ref<IBell>>());
}

} // namespace
} // namespace Engine
