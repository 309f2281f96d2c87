/*
 * Checks persistent variables against real container files: each test writes entries, creates
 * variables, lets frames, restarts or reboots pass, and reads the file again. The fixture holds
 * one running game with its global data loaded, and Restart replaces it to show what outlives the
 * memory. Twig, Trunk and OakVariable form a small save tree, for the cases in which a value has
 * structure.
 */
#include "framework/persistence/variables/PersistentVariables.h"
#include "engine/app/Application.h"
#include "framework/persistence/containers/DataContainerStorage.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "framework/persistence/variables/PersistentListVariables.h"
#include "framework/persistence/variables/SaveTree.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using enum DirtyFlag;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

struct Twig : APersistentSaveNode {
    static void Describe(TypeBuilder<Twig>& type) {
        type.Base<APersistentSaveNode>();
        type.Saved("n", &Twig::leaves);
        // Left out while null, so an outermost twig is written as its "n" alone.
        type.Saved("t", &Twig::twig).OmitDefault();
    }
    // Registration runs down the tree: the trunk registers its twigs and each twig the next one,
    // until a null twig ends it.
    void OnRegistered() override { RegisterNode(twig); }
    int leaves = 0;
    Ref<Twig> twig;
};

struct Trunk : APersistentSaveRoot {
    static void Describe(TypeBuilder<Trunk>& type) {
        type.Base<APersistentSaveRoot>();
        type.Saved("twigs", &Trunk::twigs);
    }
    void WriteDefaults() override { twigs = {New<Twig>()}; }
    void Initialize() override { RegisterNodes(twigs); }
    std::vector<Ref<Twig>> twigs;
};

struct OakVariable : APersistentTreeVariable<Trunk> {};

REGISTER_TYPE(Twig);
REGISTER_TYPE(Trunk);
REGISTER_TYPE(OakVariable);

struct PersistentVariable : testing::Test {
    PersistentVariable() { Restart(); }
    void Restart() {
        // The old game is destroyed before the new one is built, so the two never run side by
        // side.
        game.emplace();
        LoadGlobalData(*game, {});
    }
    static bool HasBackup() { return ADataStorage::Exists("game", "bkp"); }

    std::optional<TestGame> game;
};

// The file was made with the openssl command, as in tools/save-file.py. It holds the entries "gone" and "wins".
TEST_F(PersistentVariable, EveryKindSurvivesARestartBesideEntriesThatNobodyClaims) {
    WriteSave("game", "Qydd0DUOuSO/U1cTf0Vb4kBSD8bQjyZQPRlZ2/s+KQ0AViqBqTGE/9vLetpEztxr");
    const auto wins = CreatePersistent<PersistentIntVariable>("wins");
    // Must be on before the increment, since only then does a change raise a flag by itself.
    wins->AutoSave(true);
    wins->Increment();
    CreatePersistent<PersistentStringVariable>("name")->SetValue("a \"b\"", OnEndOfFrame);
    // Manual asks for no save of its own. The value gets into the file because others here are
    // saved at the end of the frame.
    CreatePersistent<PersistentFloatVariable>("volume")->SetValue(0.1f, Manual);
    CreatePersistent<PersistentDateTimeVariable>("seen")->SetValue(DateTime::UnixEpoch + TimeSpan(13, 4, 5), Manual);
    // Without a flag and without AutoSave the change isn't dirty, so the text expected below lacks
    // it.
    CreatePersistent<PersistentBoolVariable>("unflagged")->SetValue(true);
    const auto list = CreatePersistent<PersistentIntListVariable>("list");
    list->List() = {1, 2};
    list->GetValue()->SetDirty(Manual);
    game->RunFrames();
    // "gone" belongs to no variable and must be carried over as it was.
    EXPECT_EQ(ReadSave("game", SaveKeys::Instance()->ContainerPassword()),
              R"({"D":{"gone":"[1]","wins":"42","name":"\"a \\\"b\\\"\"","volume":"0.1",)"
              R"("seen":"01/01/1970 13:04:05","list":"{\"L\":[1,2]}"}})");
    EXPECT_FALSE(wins->IsDirty());

    Restart();
    EXPECT_EQ(CreatePersistent<PersistentStringVariable>("name")->GetValue(), "a \"b\"");
    EXPECT_EQ(CreatePersistent<PersistentDateTimeVariable>("seen")->GetValue().Hour(), 13);
    // The stored list has to win over the authored InitialValue.
    Assets::Define("list", R"({"$type": "PersistentIntListVariable", "SaveID": "list", "InitialValue": [9],
                               "DataContainerDefinition": "saves/game"})");
    EXPECT_THAT(Assets::Load<PersistentIntListVariable>("list")->List(), ElementsAre(1, 2));
}

TEST_F(PersistentVariable, ThatWasNeverReadKnowsWhatIsStored) {
    WriteEntry("wins", "5");
    WriteEntry("seen", "03/01/2024 10:15:00");
    const auto seen = CreatePersistent<PersistentDateTimeVariable>("seen");
    // A flag without a valid value: TrySerializeData returns false, and the stored date must
    // survive the save.
    seen->SetDirty(Immediate);
    EXPECT_EQ(ReadEntry("seen"), "03/01/2024 10:15:00");
    // Turning it into text doesn't trigger the read; GetValue on the next line does.
    EXPECT_EQ(seen->ToString(), "##_INVALID_VALUE_##");
    EXPECT_EQ(seen->GetValue().Year(), 2024);

    const auto wins = CreatePersistent<PersistentIntVariable>("wins");
    wins->AutoSave(true);
    // 0 is also what an unread int holds. That it gets written shows that the change is measured
    // against the stored 5.
    wins->SetValue(0);
    game->RunFrames();
    EXPECT_EQ(ReadEntry("wins"), "0");
}

TEST_F(PersistentVariable, KeepsACopyOfTheFileBeforeItOverwritesAnUnreadableEntry) {
    // Not a number, so the parser throws and the authored default of 3 is taken.
    WriteEntry("wins", "many");
    const auto wins = CreatePersistent<PersistentIntVariable>("wins");
    wins->DefaultValue(3);
    EXPECT_EQ(wins->GetValue(), 3);
    EXPECT_TRUE(HasBackup());
    wins->SetValue(0, Immediate);
    EXPECT_EQ(ReadEntry("wins"), "0");
    EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("Unable to deserialize 'many'")));
}

TEST_F(PersistentVariable, ThatIsReadTooEarlyDoesNotTakeItsEntryForDamaged) {
    WriteEntry("list", R"({"L":[7]})");
    // A game without global data, which the list needs for its read.
    game.emplace();
    const auto list = CreatePersistent<PersistentIntListVariable>("list");
    // This is no JsonException, so ParseEntry lets it pass, makes no backup, and the value stays
    // invalid. That is why the same object can read its 7 below.
    EXPECT_THROW(list->GetValue(), InvalidOperationException);
    EXPECT_FALSE(HasBackup());
    LoadGlobalData(*game, {});
    EXPECT_THAT(list->List(), ElementsAre(7));
}

TEST_F(PersistentVariable, FallsBackWhereTheEntryIsRejectedOrAMemberDoesNotFit) {
    // Valid JSON, but no root, so the tree rejects it without a tolerated error.
    WriteEntry("oak", "null");
    WriteEntry("elm", R"({"twigs":[{"n":"x"},{"n":2}]})");
    const auto oak = CreatePersistent<OakVariable>("oak");
    Assets::Define("elm", R"({"$base": "test/oak", "SaveID": "elm", "DontThrowSerializationExceptions": true})");
    // "x" doesn't fit the first twig's number and is passed over, while the second twig still gets
    // its 2.
    EXPECT_EQ(Assets::Load<OakVariable>("elm")->GetValue()->twigs.at(1)->leaves, 2);
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("twigs[0].n")));
    EXPECT_TRUE(HasBackup()) << "The next change overwrites the member that was passed over.";

    // The rejected entry gives a default root instead of null.
    EXPECT_TRUE(oak->GetValue());
    EXPECT_THAT(game->TakeErrors(), ElementsAre("[OakVariable](oak) Unable to deserialize 'null'"));
}

TEST_F(PersistentVariable, TreeTakesOnlyAGoodCloudTextAndHearsItsDeepNodes) {
    const auto oak = CreatePersistent<OakVariable>("oak");
    const Ref<Trunk> local = oak->GetValue();
    // In turn a text that breaks off, a member of the wrong type, a null root and no text at all.
    for (const char* broken : {R"({"twigs":[{)", R"({"twigs":[{"n":"x"}]})", "null", ""}) {
        EXPECT_FALSE(oak->TryLoadDataFromExternalString(broken, OnEndOfFrame));
        EXPECT_THAT(game->TakeErrors(), Contains(HasSubstr("Unable to deserialize")));
    }
    EXPECT_EQ(oak->GetValue(), local);
    EXPECT_FALSE(oak->IsDirty() || HasBackup());

    // Loading calls Initialize on the new root, which registers the new twigs. Without that the
    // flag raised below would reach nobody.
    EXPECT_TRUE(oak->TryLoadDataFromExternalString(R"({"twigs":[{"t":{"n":1}}]})", Immediate));
    const Ref<Twig> deep = oak->GetValue()->twigs.at(0)->twig;
    deep->leaves = 3;
    deep->SetDirty(OnEndOfFrame);
    game->RunFrames();
    // The flag went from the inner twig through the outer one and the trunk to the variable. The
    // outer "n" is written although it is 0, as only "t" is omitted by default.
    EXPECT_EQ(ReadEntry("oak"), R"({"twigs":[{"n":0,"t":{"n":3}}]})");
}

TEST_F(PersistentVariable, IsSavedBeforeDuringAndAfterAReboot) {
    const auto wins = CreatePersistent<PersistentIntVariable>("wins");
    // No pause happens here, so the reboot itself has to write the value.
    wins->SetValue(1, OnApplicationPause);
    game->Reboot();
    EXPECT_EQ(ReadEntry("wins"), "1");

    // As a service would that saves when it is destroyed.
    struct Farewell : Object, virtual IService {
        ~Farewell() override { wins->SetValue(2, WithinOneSecond); }
        Ref<PersistentIntVariable> wins;
    };
    AGame::RegisterService<Farewell>(New<Farewell>());
    AGame::Service<Farewell>()->wins = wins;
    game->Reboot();
    // Just past the second that the flag allows.
    game->RunSeconds(1.1);
    EXPECT_EQ(ReadEntry("wins"), "2");

    // The value is read anew after the reboot: the stored 2 plus 1 gives 3.
    wins->SetValue(wins->GetValue() + 1, OnEndOfFrame);
    game->RunFrames();
    EXPECT_EQ(ReadEntry("wins"), "3");

    wins->SetValue(4, Manual);
    // Quitting writes the 4. A change after it isn't written any more, not even an immediate one.
    Application::NotifyQuit();
    wins->SetValue(5, Immediate);
    EXPECT_EQ(ReadEntry("wins"), "4");
}

TEST_F(PersistentVariable, ContainerStaysOpenWhileAnotherDefinitionNamesItsFile) {
    Assets::Define("first", R"({"$type": "DataContainerDefinition", "UniqueFilePath": "shared"})");
    // Takes the file path over from the first definition, so both name one container.
    Assets::Define("second", R"({"$base": "first"})");
    const auto first = Assets::Load<DataContainerDefinition>("first");
    const auto second = Assets::Load<DataContainerDefinition>("second");
    const auto wins = CreatePersistent<PersistentIntVariable>("wins");
    wins->ContainerDefinition(second);
    wins->SetValue(1, Manual);
    EXPECT_EQ(first->ContainerStorage(), second->ContainerStorage());

    Destroy(Ref<DataAsset>(first));
    wins->SetValue(2, Manual);
    // The second definition still holds the container open, and a Manual flag alone writes
    // nothing.
    EXPECT_FALSE(ADataStorage::Exists("shared"));
    // With the last definition gone the container closes, and the waiting 2 is written.
    Destroy(Ref<DataAsset>(second));
    EXPECT_EQ(ReadEntry("wins", "shared"), "2");
}

TEST_F(PersistentVariable, ContainerRefusesASecondValueUnderOneIDAndForgetsDeletedEntries) {
    WriteEntry("wins", "5");
    const auto wins = CreatePersistent<PersistentIntVariable>("wins");
    wins->SetDirty(Immediate);
    // Takes over the SaveID "wins" as well, which is already taken in that container.
    Assets::Define("twin", R"({"$base": "test/wins"})");
    Assets::Load<PersistentIntVariable>("twin")->SetValue(7, Immediate);
    EXPECT_THAT(game->TakeErrors(), ElementsAre(HasSubstr("different container with the same ID 'wins'")));
    EXPECT_EQ(ReadEntry("wins"), "5");

    wins->ContainerDefinition()->ContainerStorage()->DeleteData();
    // The deleted 5 must not come back: the default 0 plus 1 gives 1.
    wins->SetValue(wins->GetValue() + 1, Immediate);
    EXPECT_EQ(ReadEntry("wins"), "1");
}

} // namespace
} // namespace Qorv
