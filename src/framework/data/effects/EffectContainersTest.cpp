/*
 * Checks effects together with their containers: the order of triggering, removal on expiry,
 * loading from JSON, and a proxy whose holder goes away. Echo makes the order visible by appending
 * its priority to a string, and listeners add a mark or count updates. The last test runs saved
 * modifications through their arithmetic.
 */
#include "framework/data/effects/EffectContainers.h"

#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/data/effects/AEffect.h"
#include "framework/data/effects/Modifications.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Writes its priority into the text that the trigger's target points to.
struct Echo : ATriggerEffect {
    explicit Echo(int priority = 0, EffectTriggers triggers = {}) {
        Priority_ = priority;
        Triggers_ = std::move(triggers);
    }
    Ref<IEffect> GetCopy() const override {
        // The new object starts with priority 0 and no triggers, and gets the real ones from
        // CopyValuesTo.
        const auto copy = New<Echo>();
        CopyValuesTo(*copy);
        return copy;
    }
    void OnEffectTriggered(const Ref<EffectTriggerDefinition>&, const Any& target, std::span<const Any>) override {
        // The target must hold exactly this wrapper, which is what std::ref makes of the test's
        // string.
        target.Get<std::reference_wrapper<std::string>>().get() += ToText(Priority_);
    }
};
REGISTER_TYPE_AS("Echo", Echo);

TEST(EffectContainers, AGroupTriggersByPriorityAndLosesWhatExpires) {
    TestWorld world;
    const auto hit = Assets::Create<EffectTriggerDefinition>();
    EffectContainer own, aura;
    EffectContainerGroup group;
    group.AddEffectContainer(&own);
    group.AddEffectContainer(&aura);

    Echo once(2, {hit});
    once.ExpirationMods().push_back(New<TriggerEffectExpiration>(EffectTriggers{hit}));
    own.AddEffect(New<Echo>(1, EffectTriggers{hit}));
    own.AddEffect(once.GetCopy());
    aura.AddEffect(New<Echo>(3, EffectTriggers{hit}));
    // It comes first by priority but has no triggers, so it writes nothing.
    aura.AddEffect(New<Echo>(4));

    std::string heard;
    group.OnEffectsUpdatedEvent().Add([&](IReadonlyEffectContainer&) { heard += "!"; });
    TriggerEffectExtensions::TriggerEffects(hit, group, std::ref(heard));
    group.ActivateTriggerEffects<Echo>(hit, std::ref(heard));
    // The first round gives "3!21": the effect with priority 2 expires, its removal writes the
    // "!", and only then does it react. The second round finds just 3 and 1, which adds "31".
    EXPECT_EQ(heard, "3!2131");
    // The copy has its own rule, so its expiry leaves the original's untouched.
    EXPECT_FALSE(once.ExpirationMods().front()->IsExpired());
}

TEST(EffectContainers, EffectsFromASaveStillExpire) {
    const auto container = JsonSerializer().Deserialize<Ref<EffectContainer>>(
        R"({"Effects": [{"$type": "Echo", "ExpMods": [{"$type": "EffExpirUse", "RT": 2}]}]})");
    IEffect& effect = *container->Effects().front();
    // A turn doesn't count as a use, so the counter is still 2 here. The two uses then take it to
    // 1 and to 0.
    EXPECT_FALSE(effect.OnTurnIncrement());
    EXPECT_FALSE(effect.OnEffectApplied());
    EXPECT_TRUE(effect.OnEffectApplied());
    EXPECT_FALSE(container->HasEffects());
}

TEST(EffectContainers, AProxyFollowsWhatItsHolderAlreadyHadAndOutlivesIt) {
    struct Holder : Object, virtual IEffectDataContainer {
        EffectList& EffectsData() override { return effects; }
        EffectList effects;
    };
    auto holder = New<Holder>();
    const auto echo = New<Echo>();
    const auto survivor = New<Echo>();
    // The list is filled directly, before the proxy exists, so only the proxy's constructor can
    // subscribe to these effects.
    holder->effects = {echo, survivor};
    const auto proxy = New<EffectContainerProxy>(holder);
    int updates = 0;
    proxy->OnEffectsUpdatedEvent().Add([&](IReadonlyEffectContainer&) { ++updates; });
    echo->InvokeEventChanged();
    echo->Dispose();
    // One update comes from the change and one from the removal.
    EXPECT_EQ(updates, 2);
    EXPECT_EQ(holder->effects, EffectList{survivor});

    holder = nullptr;
    // With the holder gone the proxy sees an empty list, so RemoveEffect finds nothing and returns
    // before it raises the event.
    survivor->Dispose();
    EXPECT_EQ(updates, 2);
}

TEST(Modifications, SavedOnesApplyToAValueAndAgainstABase) {
    const std::tuple<const char*, int, int> cases[] = {
        {R"({"$type": "IntModAdd", "V": 2})", 5, 5},
        {R"({"$type": "IntModOvrd", "V": 2})", 2, 2},
        {R"({"$type": "IntModMult", "V": 1.5, "RM": 1})", 4, 8},
        {R"({"$type": "IntModMult", "V": 1.5, "RM": 2})", 5, 8},
    };
    for (const auto& [json, applied, againstBase] : cases) {
        const auto modification = JsonSerializer().Deserialize<Ref<AIntModification>>(json)->GetCopy();
        EXPECT_EQ(modification->ApplyToValue(3), applied) << json;
        // For the products, the base 10 gives 1.5 * 10 - 10 = 5, and 3 + 5 = 8. Applied to 3 alone
        // they give 4.5, which the rounding mode turns into 4 or 5.
        EXPECT_EQ(modification->ApplyToBaseValue(3, 10), againstBase) << json;
        EXPECT_EQ(modification->GetValueDiffWithBaseValue(3, 10), againstBase - 3) << json;
    }
}

} // namespace
} // namespace Qorv
