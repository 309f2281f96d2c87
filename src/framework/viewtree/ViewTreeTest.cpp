/*
 * Tests the view tree through a log: probe views append to it what their hooks and handlers are
 * told, and the tests compare the text with the order that they expect. The fixture builds p with
 * the children a and b, and c below b. Reactions run code from inside a hook, which lets a test
 * change the tree in the middle of a walk.
 */
#include "engine/reflection/Describe.h"
#include "framework/viewtree/AViewBehaviour.h"
#include "framework/viewtree/DelayToken.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// "+a" for a view that was shown, "-a" for one that was hidden, "?a" for one that was offered an event.
std::string heard;
// What happens when an entry is noted.
std::map<std::string, Action<>> reactions;

// Stops the events that bear its name.
template <class View> class Probe : public View {
    void OnShow() override { Note("+"); }
    void OnHide() override { Note("-"); }
    void HandleGameEvent(std::string_view eventID, const Any&, bool& stopPropagation) override {
        Note("?");
        stopPropagation = eventID == this->Name();
    }

    void Note(const std::string& sign) {
        heard += sign + this->Name();
        // Taken out of the map before it runs, so a reaction fires once, even if it makes the same
        // view note the same sign again.
        if (const auto reaction = reactions.extract(sign + this->Name())) reaction.mapped()();
    }
};

class LeafProbe : public Probe<AViewBehaviour> {};
class ParentProbe : public Probe<ParentViewBehaviour> {};

REGISTER_TYPE(LeafProbe);
REGISTER_TYPE(ParentProbe);

class ViewTree : public testing::Test {
protected:
    // The members below have built the tree by now, so this drops whatever their creation noted.
    ViewTree() { heard.clear(); }

    template <class View> static Ref<View> Add(const std::string& name, const Ref<Component>& parent = nullptr) {
        const Ref<SceneObject> object = SceneObject::Create(name);
        // The parent must be set before the component is added, because the view looks for it on
        // creation.
        if (parent) object->GetTransform().SetParent(&parent->GetTransform());
        return object->AddComponent<View>();
    }
    static std::string Heard() { return std::exchange(heard, ""); }
    std::string Show() {
        p->OnShowView(nullptr);
        return Heard();
    }
    std::string Hide() {
        p->OnHideView(nullptr);
        return Heard();
    }

    TestGame game;
    Ref<ParentProbe> p = Add<ParentProbe>("p");
    Ref<LeafProbe> a = Add<LeafProbe>("a", p);
    Ref<ParentProbe> b = Add<ParentProbe>("b", p);
    Ref<LeafProbe> c = Add<LeafProbe>("c", b);
};

TEST_F(ViewTree, ChildrenComeFirstAndLateOnesCatchUp) {
    EXPECT_EQ(Show(), "+a+c+b+p");
    EXPECT_EQ(Show(), "");
    Add<LeafProbe>("d", b);
    EXPECT_EQ(Heard(), "+d");
    EXPECT_EQ(Hide(), "-a-c-d-b-p");
    // Under a hidden parent a new view goes from Undefined to Hidden, which runs OnHide.
    Add<LeafProbe>("e", b);
    EXPECT_EQ(Heard(), "-e");

    EXPECT_TRUE(p->LinkViewBehavior(a));
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("already linked")));
}

TEST_F(ViewTree, AViewShowsWhenItsLastObstacleGoes) {
    b->GetObject().SetActive(false);
    b->ForceHide(true);
    Heard();
    EXPECT_EQ(Show(), "+a+p");
    // The object is active again, but b is still force-hidden, so neither b nor c may show yet.
    b->GetObject().SetActive(true);
    EXPECT_EQ(Heard(), "");
    b->ForceHide(false);
    EXPECT_EQ(Heard(), "+c+b");
    b->GetObject().SetActive(false);
    EXPECT_EQ(Heard(), "-c-b");
}

TEST_F(ViewTree, AWalkOutlastsWhatItsChildrenDo) {
    reactions["+a"] = [] { throw InvalidOperationException("A faulty view"); };
    reactions["+c"] = [this] { Add<LeafProbe>("d", p); };
    EXPECT_EQ(Show(), "+a+c+b+d+p");
    EXPECT_EQ(game.TakeErrors().size(), 2u);
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("state change in progress")));

    // Once a leaves, the children [a, b, d] become [b, d]. The walk goes on at index 1, which is
    // now d, so b and c stay shown.
    reactions["-a"] = [this] { a->UnlinkFromParentBehaviour(); };
    EXPECT_EQ(Hide(), "-a-d-p") << "the one that moves up into its place is passed over";
}

TEST_F(ViewTree, AChildThatHidesOrShowsItsParentHasTheLastWord) {
    reactions["+a"] = [this] { p->OnHideView(nullptr); };
    EXPECT_EQ(Show(), "+a-a-c-b-p");
    // By the time c reacts, p and b are already in the Shown state although their hooks haven't
    // run. That is why -b and -p are heard without a +b or +p before them. The inner show then
    // completes, and the outer walk adds nothing.
    reactions["+c"] = [this] {
        p->OnHideView(nullptr);
        p->OnShowView(nullptr);
    };
    EXPECT_EQ(Show(), "+a+c-a-c-b-p+a+c+b+p");
}

TEST_F(ViewTree, AMovedViewFollowsItsNewParent) {
    Show();
    const auto hidden = Add<ParentProbe>("hidden");
    hidden->OnHideView(nullptr);
    Heard();
    a->GetTransform().SetParent(&hidden->GetTransform());
    EXPECT_EQ(Heard(), "-a");
    EXPECT_FALSE(p->IsViewBehaviorLinked(a));

    c->GetTransform().SetParent(nullptr);
    EXPECT_TRUE(c->IsVisible());
    EXPECT_FALSE(c->IsLinked());
}

TEST_F(ViewTree, ManualChildrenAreLinkedFirstAndExternalOnesNever) {
    // The list links y when the parent initialises, before x finds its own way there, so y leads
    // despite its later place. Nobody links z, so it stays silent.
    const auto root = game.Build(R"({"name": "r",
        "components": [{"$type": "ParentProbe", "ManualChildViewBehaviours": ["#y"]}],
        "children": [{"name": "x", "components": [{"$type": "LeafProbe"}]},
                     {"name": "y", "components": [{"$type": "LeafProbe", "LinkType": "Manual"}]},
                     {"name": "z", "components": [{"$type": "LeafProbe", "LinkType": "External"}]}]})");
    root->GetComponent<ParentProbe>()->OnShowView(nullptr);
    EXPECT_EQ(Heard(), "+y+x+" + root->Name());
}

TEST_F(ViewTree, ADestroyedParentLeavesItsChildrenHiddenAndOnTheirOwn) {
    Show();
    Destroy(b);
    game.RunFrames();
    EXPECT_EQ(Heard(), "-c-b");
    // Its parent's destruction unlinks c, and p doesn't take it over, so the event stops at c and
    // hiding p leaves c out.
    EXPECT_FALSE(c->IsLinked());
    c->SendGameEvent("anybody");
    EXPECT_EQ(Hide(), "?c-a-p");
}

TEST_F(ViewTree, AWalkWithinABudgetGoesOnWhereItStopped) {
    // With a negative frame time only the forced count lets a child through, so the first call
    // gets as far as a. The second resumes at b, which walks its own child c. A budgeted call on a
    // container covers just its children, so neither b nor p is heard.
    const auto token = New<DelayToken>(1, -1.0f);
    bool completed = true;
    p->OnShowView(nullptr, token, completed);
    EXPECT_EQ(Heard(), "+a");
    EXPECT_FALSE(completed);

    token->RemainingForcedExecutions = 1;
    p->OnShowView(nullptr, token, completed);
    EXPECT_EQ(Heard(), "+c");
    EXPECT_TRUE(completed);
}

TEST_F(ViewTree, EventsClimbEachChainUntilTheyAreStopped) {
    const auto other = Add<LeafProbe>("other");
    other->AddChildBehaviour(c);
    EXPECT_FALSE(other->AddChildBehaviour(c));
    c->SendGameEvent("anybody");
    EXPECT_EQ(Heard(), "?c?b?p?other");
    // Here b stops the event for its own chain, so p misses it, while the second parent still
    // hears it.
    c->SendGameEvent("b");
    EXPECT_EQ(Heard(), "?c?b?other");

    other->RemoveChildBehaviour(c);
    c->SendGameEvent("c", {}, true);
    EXPECT_EQ(Heard(), "?b?p");
}

} // namespace
} // namespace Qorv
