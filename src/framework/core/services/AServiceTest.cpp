/*
 * Runs services and those who wait for them in a test game: lookup by key, two services with one
 * key, loads that wait or fail, and the order in which waits are fulfilled. Customer writes a mark
 * for each callback, so its notes show both which callbacks ran and in which order.
 */
#include "framework/core/services/AService.h"

#include "engine/reflection/Describe.h"
#include "testing/TestGame.h"

using namespace Qorv;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct IBank : virtual IService {};

struct Bank : AServiceManager<IBank>, virtual IBank, virtual IUpdateHandler {
    static void Describe(TypeBuilder<Bank>& type) { type.Base<AServiceManager>(); }

    void OnUpdate() override { ++updates; }
    int updates = 0;
};
REGISTER_TYPE(Bank);

// Doesn't inherit IBank, so the cast to its key fails and it is never registered.
struct Impostor : AService<IBank> {};

struct Vault : ALoadableServiceManager<Vault> {
    Task<> LoadRoutine(Action<float> progress) override {
        co_await AGame::WaitForService<IBank>();
        if (fails) throw IOException("locked");
    }
    bool fails = false;
};

struct Customer : Object {
    template <char Mark> void Note(Ref<IBank>) { notes += Mark; }
    void NoteBoth(Ref<IBank>, Ref<Vault>) { notes += '2'; }
    std::string notes;
};

} // namespace

TEST(AService, IsFoundByItsKeyAloneUntilItIsDestroyed) {
    TestGame game;
    const auto object =
        game.Build(R"({"components": [{"$type": "Bank", "DestroyProtectionType": "MoveUnderGlobalManager"}]})");
    Ref<Bank> bank;
    // The table knows the key IBank, not the class Bank; the next line looks up the interface and
    // casts.
    EXPECT_FALSE(AGame::TryGetService(bank));
    ASSERT_TRUE(AGame::TryGetServiceAndCast<IBank>(bank));
    EXPECT_EQ(&bank->GetTransform().Parent()->GetObject(), &AGame::Instance()->GetObject());

    DestroyNow(object);
    EXPECT_FALSE(AGame::IsServiceRegistered<IBank>());
    EXPECT_THAT(game.TakeWarnings(), ElementsAre());

    game.Add<Impostor>();
    EXPECT_THAT(game.TakeErrors(), ElementsAre(testing::MatchesRegex("Service cannot be registered as '.*IBank'")));
    // The impostor's OnDestroy fails the same cast and logs once more, which TakeErrors then
    // clears away.
    Scene::Active()->Unload();
    game.TakeErrors();
}

TEST(AService, ASecondOneTakesTheKeyAndTheFirstCannotGiveItAway) {
    TestGame game;
    const auto first = game.Add<Bank>();
    const auto second = game.Add<Bank>();
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("IBank already registered"), HasSubstr("Tap to ping")));
    game.RunFrames();
    // Losing the key doesn't end the updates: after this frame both count 1, and after the next,
    // without the first, the second counts 2.
    EXPECT_EQ(first->updates, 1);

    DestroyNow(first);
    game.RunFrames();
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("'<b>IBank</b>' which is not registered")));
    EXPECT_TRUE(AGame::IsServiceRegisteredWith<IBank>(second));
    EXPECT_EQ(second->updates, 2);
}

TEST(AService, ALoadableOneRegistersOnlyAfterALoadThatWentWell) {
    TestGame game;
    const auto broken = game.Add<Vault>();
    const auto vault = game.Add<Vault>();
    broken->fails = true;
    const Task<> failure = broken->Load({});
    const Task<> load = vault->Load({});
    EXPECT_FALSE(AGame::Service<Vault>());

    // The bank wakes both loads. The broken one throws before OnLoaded; the other goes on and
    // registers its vault.
    game.Add<Bank>();
    EXPECT_THROW(failure.Result(), IOException);
    EXPECT_TRUE(load.IsDone());
    EXPECT_EQ(AGame::Service<Vault>(), vault);
}

TEST(ServiceWaits, EachFormFiresOnceAndInItsTurn) {
    TestGame game;
    const auto customer = New<Customer>();
    AGame::RegisterService<Vault>(game.Add<Vault>());
    AGame::OnServiceWeak<IBank>(Bind<&Customer::Note<'e'>>(customer));
    AGame::OnServiceWeak<IBank>(Bind<&Customer::Note<'x'>>(customer));
    AGame::CancelOnServiceWeak<IBank>(Bind<&Customer::Note<'x'>>(customer));
    AGame::OnServiceWeak<IBank>(Bind<&Customer::Note<'y'>>(customer));
    // Promises are fulfilled before the weak callbacks, so this still cancels 'y' in time.
    AGame::WhenService<IBank>()->Then(
        [=](Ref<IBank>) { AGame::CancelOnServiceWeak<IBank>(Bind<&Customer::Note<'y'>>(customer)); });
    AGame::WhenServiceWeak<IBank>()->Then(Bind<&Customer::Note<'w'>>(customer));
    AGame::AddOnServiceCallback<IBank>(Bind<&Customer::Note<'p'>>(customer));
    AGame::OnServices<IBank, Vault>(Bind<&Customer::NoteBoth>(customer));

    DestroyNow(game.Add<Bank>());
    // Adds no marks, since the first bank used up the waits.
    game.Add<Bank>();
    EXPECT_EQ(customer->notes, "2pwe");

    // Both services are there, so the callback runs at once and no awaiter comes back.
    EXPECT_FALSE((AGame::OnServices<IBank, Vault>(Bind<&Customer::NoteBoth>(customer))));
    AGame::OnServiceWeak<IBank>(Bind<&Customer::Note<'e'>>(customer));
    EXPECT_EQ(customer->notes, "2pwe2e");
}

TEST(ServiceWaits, AnAwaiterMayDisposeOfOthersAndRegisterServices) {
    TestGame game;
    const auto customer = New<Customer>();
    AGame::RegisterService<Vault>(game.Add<Vault>());
    const std::vector older{AGame::OnServices<IBank, Vault>(Bind<&Customer::NoteBoth>(customer)),
                            AGame::OnServices<IBank, Vault>(Bind<&Customer::NoteBoth>(customer))};
    // Added last, so called first, and the older two are disposed of before their turn.
    AGame::OnServices<IBank, Vault>([=](Ref<IBank>, Ref<Vault>) {
        customer->notes += "newest";
        for (const auto& awaiter : older)
            awaiter->Dispose();
        // Goes through the awaiters again in the middle of the first pass. The running callback
        // was cleared before its call, so it doesn't run twice.
        AGame::RegisterService<Customer>(customer);
    });
    game.Add<Bank>();
    EXPECT_EQ(customer->notes, "newest");
}
