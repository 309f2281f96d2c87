/*
 * Tests the badge tree from the counts of single holders up to the text that a badge shows. The
 * fixture defines a chain of three assets, root over branch over leaf, and builds the manager that
 * links their signals. The tests then change a holder, mostly the leaf, and read the result at the
 * holder, at the root or on a badge. Scene objects are built from JSON, so the authored field
 * names are tested along with the code.
 */
#include "engine/text/Text.h"
#include "framework/ui/badges/DynamicNotificationHolder.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/badges/NotificationIconDisplay.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct Badges : testing::Test, TestGame {
    Badges() {
        // The ids must be defined before the first load. Each holder names its children by id, so
        // loading the root brings in the whole chain.
        Define("root", R"("branch")");
        Define("branch", R"("leaf")");
        Define("leaf", "");
        root = Assets::Load<GlobalNotificationHolder>("root");
        // This load has to give the same object that the root reaches through the branch, as the
        // tests change the leaf and expect the root's totals to follow.
        leaf = Assets::Load<GlobalNotificationHolder>("leaf");
        // Only the root and the branch have children to listen to, so the leaf needn't be in the
        // list. Without the branch in it, a change of the leaf would stop there and the badge on
        // the root would keep its old text.
        Build(R"({"components": [
            {"$type": "NotificationIconsManager", "GlobalNotificationHolders": ["root", "branch"]}]})");
    }
    // The children are the inside of a JSON array, so each id brings its own quotes, and an empty
    // string means no children.
    static void Define(const std::string& id, const std::string& children) {
        Assets::Define(id, R"({"$type": "GlobalNotificationHolder", "GlobalChildHolders": [)" + children + "]}");
    }
    // The holder is pasted in as JSON: a quoted id, or a bare null for a badge without a holder.
    // Content and Number name the same child, so that one object shows both whether the badge is
    // there and what it says.
    Ref<NotificationIconDisplay> Badge(const std::string& holder) {
        return Build(R"({"rect": {}, "children": [{"name": "Dot", "components": [{"$type": "Text"}]}], "components": [
            {"$type": "NotificationIconDisplay", "Content": "#Dot", "Number": "#Dot", "GlobalHolder": )" +
                     holder + "}]}")
            ->GetComponent<NotificationIconDisplay>();
    }
    // The active state is checked first because a badge with nothing unseen still has its number
    // written, as 0, on the hidden object.
    static std::string Shown(const Ref<NotificationIconDisplay>& badge) {
        const Transform& dot = badge->GetTransform().GetChild(0);
        return dot.GetObject().ActiveSelf() ? dot.GetComponent<Text>()->Content() : "nothing";
    }

    Ref<GlobalNotificationHolder> root, leaf;
};

// The steps build on each other. The fall from 5 to 2 leaves 5 unseen, and only the 0 clears them.
// The rise to 4 under observation leaves nothing unseen and sends no signal, and ending the
// observation doesn't make those 4 unseen afterwards. The last rise, to 6, makes all 6 unseen, not
// just the 2 new ones.
TEST_F(Badges, ARiseMakesAllUnseenAndOnlyAFallToNothingTakesThatBack) {
    int dispatches = 0;
    leaf->StateUpdatedSignal().AddListener([&] { ++dispatches; });
    const struct {
        int count;
        bool isObserved;
        int unseen, dispatches;
    } steps[] = {{3, false, 3, 1}, {5, false, 5, 1}, {2, false, 5, 1}, {2, false, 5, 1},
                 {0, true, 0, 1},  {4, true, 0, 0},  {4, false, 0, 1}, {6, false, 6, 1}};
    for (const auto& step : steps) {
        SCOPED_TRACE(&step - steps);
        // Time has to pass between the steps, or a new timestamp could equal the old one and the
        // strict comparison below would miss a rise.
        RunFrames();
        const float stamp = leaf->OwnEnabledTimestamp();
        // This must be worked out before the setter below replaces the old count.
        const bool isRise = step.count > leaf->OwnNotificationsCount();
        dispatches = 0;
        leaf->IsObserved(step.isObserved);
        leaf->OwnNotificationsCount(step.count);
        EXPECT_EQ(leaf->OwnUnseenCount(), step.unseen);
        EXPECT_EQ(dispatches, step.dispatches);
        EXPECT_EQ(leaf->OwnEnabledTimestamp() > stamp, isRise);
    }
}

// The root's own 1 and the leaf's 4 add up to 5, though the branch between them has none of its
// own. Marking both as seen hides the badge but leaves the counts, so HasNotifications stays true.
TEST_F(Badges, ABadgeShowsWhatIsUnseenAnywhereBelowItsHolder) {
    const auto badge = Badge(R"("root")");
    EXPECT_EQ(Shown(badge), "nothing");
    root->OwnNotificationEnabled(true);
    leaf->OwnNotificationsCount(4);
    EXPECT_EQ(Shown(badge), "5");

    root->OwnUnseenEnabled(false);
    leaf->OwnUnseenEnabled(false);
    EXPECT_EQ(Shown(badge), "nothing");
    EXPECT_TRUE(badge->HasNotifications());
    EXPECT_EQ(Shown(Badge("null")), "nothing");
}

// The row hangs below the leaf, so its 2 reach the root's total, but its unseen count is still 0
// and the badge stays hidden.
TEST_F(Badges, ADynamicHolderCountsWhileItLivesAndIsUnseenOnlyIfCodeSaysSo) {
    const auto badge = Badge(R"("root")");
    const auto row = Build(R"({"components": [{"$type": "DynamicNotificationHolder", "GlobalParentHolder": "leaf"}]})")
                         ->GetComponent<DynamicNotificationHolder>();
    row->OwnNotificationsCount(2);
    EXPECT_EQ(root->TotalNotificationsCount(), 2);
    EXPECT_EQ(Shown(badge), "nothing");
    // The order matters: setting the unseen count sends no signal, so it is the count after it
    // that makes the badge read the 3.
    row->OwnUnseenCount(3);
    row->OwnNotificationsCount(3);
    EXPECT_EQ(Shown(badge), "3");

    DestroyNow(&row->GetObject());
    EXPECT_EQ(root->TotalNotificationsCount(), 0);
}

// The holder above leads into the cycle without being part of it, so its own child must be kept
// and only one link between the other two is dropped. If the cycle stayed, the total would call
// itself without end.
TEST_F(Badges, ACycleIsOneMistakeInTheAssets) {
    Define("above", R"("hen")");
    Define("hen", R"("egg")");
    Define("egg", R"("hen")");
    EXPECT_EQ(Assets::Load<GlobalNotificationHolder>("above")->TotalUnseenCount(), 0);
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("The badges form a cycle")));
}

// Each case gives the count before, after the show and after the hide. Decrement stops at 0, and
// Enable sets the count to 1 even when it was 2.
TEST_F(Badges, AViewChangesACountAtTheMomentThatItsAuthorChose) {
    const struct {
        const char* fields;
        int before, shown, hidden;
    } cases[] = {
        {R"("ModifierType": "Clear")", 2, 0, 0},
        {R"("ModifierType": "Increment")", 2, 3, 3},
        {R"("ModifierType": "Decrement", "ModifyOnType": "OnHide")", 2, 2, 1},
        {R"("ModifierType": "Decrement")", 0, 0, 0},
        {R"("ModifierType": "Enable")", 2, 1, 1},
        {R"("ModifierType": "Set", "NotificationCount": 7)", 2, 7, 7},
    };
    for (const auto& [fields, before, shown, hidden] : cases) {
        SCOPED_TRACE(fields);
        // The leaf is shared by all cases, so each one first replaces the count that the last one
        // left.
        leaf->OwnNotificationsCount(before);
        const auto view = Build(R"({"components": [
            {"$type": "NotificationModifierViewBehaviour", "NotificationHolder": "leaf", )" +
                                std::string(fields) + "}]}")
                              ->GetComponent<ABaseViewBehaviour>();
        view->OnShowView(nullptr);
        EXPECT_EQ(leaf->OwnNotificationsCount(), shown);
        view->OnHideView(nullptr);
        EXPECT_EQ(leaf->OwnNotificationsCount(), hidden);
    }
}

// Both children start switched off. Switching the first off again leaves the count at 1 because
// the second is still on, and only the last switch brings it to 0.
TEST_F(Badges, ASetterKeepsItsHolderOnWhileAnyOfItsObjectsIs) {
    const auto setter = Build(R"({"components": [
            {"$type": "NotificationEnabledSetter", "GlobalHolder": "leaf", "EnableDispatchers": ["#A", "#B"]}],
        "children": [{"name": "A", "active": false, "components": [{"$type": "EnabledSignalDispatcher"}]},
            {"name": "B", "active": false, "components": [{"$type": "EnabledSignalDispatcher"}]}]})");
    const std::tuple<int, bool, int> steps[] = {{0, true, 1}, {1, true, 1}, {0, false, 1}, {1, false, 0}};
    for (const auto& [child, isOn, count] : steps) {
        setter->GetTransform().GetChild(child).GetObject().SetActive(isOn);
        EXPECT_EQ(leaf->OwnNotificationsCount(), count);
    }
}

} // namespace
} // namespace Qorv
