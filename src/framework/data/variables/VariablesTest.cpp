/*
 * Exercises variables, preference-backed variables and observables through their public calls. The
 * variable tests each create a TestGame before they touch assets or preferences, and get their
 * assets from Author. They check who hears a change and in what order, which text is stored, and
 * what is left after a reboot or Clear. The observable tests need no game and follow an observer
 * from one source to the next, then an object that is released during its own disposal.
 */
#include "framework/data/variables/Variables.h"

#include "engine/reflection/Describe.h"
#include "engine/serialization/JsonSerializer.h"
#include "framework/data/variables/Observer.h"
#include "framework/data/variables/PravelVariables.h"
#include "testing/TestGame.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using Texts = std::vector<std::string>;

// Defines an asset from bare JSON members and loads it. The type's name serves as the asset's
// name, so a second call for the same type would define that name again.
template <class T> Ref<T> Author(const std::string& fields) {
    const std::string& name = TypeName(typeid(T));
    Assets::Define(name, R"({"$type": ")" + name + "\", " + fields + "}");
    return Assets::Load<T>(name);
}

TEST(Variables, TellListenersOfChangesOnlyAndForgetThemAtAReboot) {
    TestGame game;
    const auto food = Author<FloatVariable>(R"("InitialValue": 2.5)");
    Texts heard;
    const FloatVariable::OnValueChangedDelegate withOld = [&](AVariable<float>&, float old) {
        heard.push_back(Format("was {0}", old));
    };
    food->RegisterAutoUpdate(withOld);
    // Registering calls the delegate at once with the current value, which accounts for the first
    // two texts. The second registration adds no second entry, so the later change is heard once.
    food->RegisterAutoUpdate(withOld);
    food->OnChangedEvent().Add([&](IVariable<>& any) { heard.push_back(ToText(any.GetObjectValue().Get<float>())); });
    food->OnChangedEvent().Add([&](FloatVariable& typed) { heard.push_back(typed.ToString()); });

    // Equal to the current value, so nobody is told.
    food->Value(2.5f);
    food->Value(4);
    // For the change to 4, the event's listeners come first in the order they were added, and the
    // delegate comes last although it was registered before them.
    EXPECT_EQ(heard, (Texts{"was 2.5", "was 2.5", "4", "4.00", "was 2.5"}));
    EXPECT_THROW(food->SetObjectValue("text"), InvalidCastException);

    food->Value(NAN);
    heard.clear();
    // NAN differs from itself under ==, yet setting it again must not count as a change.
    food->Value(NAN);
    game.Reboot();
    EXPECT_EQ(food->Value(), 2.5f);
    // A change from 2.5 to 1 that would be heard if a listener had outlived the reboot.
    food->Value(1);
    EXPECT_EQ(heard, Texts{});
}

TEST(PravelVariables, CompareWithTheStoredValueAndSaveBeforeListenersHear) {
    TestGame game;
    const auto count = Author<PravelIntVariable>(R"("UniqueSaveID": "count", "InitialValue": 5)");
    EXPECT_EQ(count->Value(), 5);
    // Reading falls back on the initial value without writing it to the store.
    EXPECT_FALSE(Preferences::HasKey(count->SaveID()));

    int stored = 0;
    count->OnChangedEvent().Add(
        [&](IPersistentVariable<>& variable) { stored = Preferences::GetInt(variable.SaveID()); });
    count->Value(7);
    // The listener read the store during the change and found 7 there, so the save came first.
    EXPECT_EQ(stored, 7);

    // The store keeps 7 while the unloaded variable is back at 5. A comparison with the held 5
    // would see no change and leave 7 stored.
    game.Reboot();
    count->Value(5); // What it holds while unloaded, but not what is stored.
    Preferences::Unload();
    EXPECT_EQ(Preferences::GetInt(Application::ProductName() + "_count"), 5);
}

TEST(PravelVariables, KeepTheirStoredForms) {
    TestGame game;
    const auto date = Author<PravelDateTimeVariable>(R"("UniqueSaveID": "date")");
    date->Value(Parse<DateTime>("2024-03-01T17:05:09.5"));
    EXPECT_EQ(Preferences::GetString(date->SaveID()), "03/01/2024 17:05:09");
    // Makes the next read come from the store, where the half second is missing.
    date->Clear();
    EXPECT_EQ(date->Value(), Parse<DateTime>("2024-03-01T17:05:09"));

    // Only a stored 1 loads as true, so 2 reads as false, and it does win over the initial value
    // of true.
    Preferences::SetInt(Application::ProductName() + "_flag", 2);
    const auto flag = Author<PravelBoolVariable>(
        R"("UniqueSaveID": "flag", "InitialValue": true, "LoadMode": "OnEnable", "AutoSave": false)");
    // Nothing has read the value yet; OnEnable loaded it with the asset.
    EXPECT_TRUE(flag->IsValueValid());
    EXPECT_EQ(flag->ToString("0.00"), "False");
    flag->Value(true);
    // Still 2, because without AutoSave the assignment doesn't reach the store.
    EXPECT_EQ(Preferences::GetInt(flag->SaveID()), 2);
}

TEST(PravelVariables, CollectionsAreSavedOnRequestAndBrokenTextsLeaveThemUnloaded) {
    TestGame game;
    const auto list = Author<PravelFloatListVariable>(R"("UniqueSaveID": "list", "InitialValue": [1.5])");
    // Changes the held list in place, without an assignment, hence the explicit save that follows.
    list->Value()->push_back(-2);
    list->SaveValue();
    EXPECT_EQ(Preferences::GetString(list->SaveID()), "1.5;-2");
    Preferences::SetString(list->SaveID(), "3;4");
    list->Clear();
    EXPECT_EQ(*list->Value(), (std::vector<float>{3, 4}));

    const auto map = Author<PravelDictionaryIntByStringVariable>(R"("UniqueSaveID": "map")");
    // An entry without a value, a value that is no number, and a key that stands twice. Each
    // failure has to leave the variable unloaded, or the next round would not read its new text.
    for (const char* broken : {"a", "a=x", "a=1,a=2"}) {
        Preferences::SetString(map->SaveID(), broken);
        EXPECT_THROW(map->Value(), FormatException) << broken;
    }
    Preferences::SetString(map->SaveID(), "b=1,a=-2");
    (*map->Value())["c"] = 3;
    map->SaveValue();
    // The loaded order is kept and the new key goes to the end.
    EXPECT_EQ(Preferences::GetString(map->SaveID()), "b=1,a=-2,c=3");
}

TEST(Observables, AnObserverFollowsOneUntilItIsDisposed) {
    struct Recorder : Observer<int> {
        void OnValueChanged(int newValue, int oldValue) override {
            heard.push_back(Format("{0}>{1}", oldValue, newValue));
        }
        Texts heard;
    } recorder;
    OInt first(1), second(7);
    recorder.Observe(&first);
    // Ends the watch on the first observable, so the increment below is not recorded.
    recorder.Observe(&second);
    ++first;
    // Adds nothing, so 7 stays 7 and no change is told.
    second += 0;
    // 7 / -2 is cut towards zero to -3, and the division by zero after it gives 0.
    second /= -2;
    second /= 0;
    EXPECT_TRUE(recorder.TrySetObservedValue(9));
    // Subscribers are dropped before the value is emptied, so the step from 9 to 0 goes unheard.
    second.Dispose();
    EXPECT_FALSE(recorder.TrySetObservedValue(1));
    EXPECT_EQ(second.Value(), 0);

    int kept = 4;
    OPInt property([&] { return kept; }, [&](int value) { kept = value; });
    recorder.Observe(&property);
    // A property doesn't compare values, so 4 * 1 is told as "4>4".
    property *= 1;
    EXPECT_EQ(recorder.heard, (Texts{"7>-3", "-3>0", "0>9", "4>4"}));
}

TEST(Observables, ASavedOneMayLoseItsLastReferenceToItsOwnDisposal) {
    JsonSerializer serializer;
    const std::string saved = R"({"$type":"OFloat","V":1.5})";
    auto observable = serializer.Deserialize<Ref<IObservable<float>>>(saved);
    EXPECT_EQ(serializer.Serialize(observable), saved);

    const WeakRef weak = observable;
    observable->OnDisposed().Add([&](IObservable<float>&) {
        // Gives up the last outside reference in the middle of Dispose, which holds one of its own
        // until it returns. Without that one, the rest of Dispose would run on a destroyed object.
        observable = nullptr;
        EXPECT_TRUE(weak);
    });
    dynamic_cast<OFloat&>(*observable).Dispose();
    EXPECT_FALSE(weak);
}

} // namespace
} // namespace Qorv
