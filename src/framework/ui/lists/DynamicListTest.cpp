/*
 * Checks the pool and its click forwarding on a panel built from data, and the failure of a
 * template that lacks the component. The first test takes one list through adopting, growing,
 * shrinking, clicking and disposing, and the steps rely on the items left by those before.
 */
#include "engine/reflection/Describe.h"
#include "framework/ui/lists/DynamicButtonList.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct ListedRow : Component, virtual IClickableComponent {
    ItemEvent& OnClicked() override { return onClicked; }
    void Click() { onClicked.Invoke(this, {}); }

    ItemEvent onClicked;
};
REGISTER_TYPE(ListedRow);

struct RowPanel : Component {
    static void Describe(TypeBuilder<RowPanel>& type) {
        type.Base<Component>();
        type.Field("Rows", &RowPanel::rows);
    }

    DynamicButtonList<ListedRow> rows;
};
REGISTER_TYPE(RowPanel);

TEST(DynamicList, AdoptsWhatStandsThereGrowsOnDemandAndTellsWhichItemWasClicked) {
    TestWorld world;
    Assets::Define("row", R"({"components": [{"$type": "ListedRow"}]})");
    const auto panel = world.Build(R"({"children": [{"name": "Heading"}, {"template": "row", "active": false}],
        "components": [{"$type": "RowPanel", "Rows": {"Tembrel": "row", "ParentTransform": "#"}}]})");
    DynamicButtonList<ListedRow>& rows = panel->GetComponent<RowPanel>()->rows;
    EXPECT_EQ(rows.TryFindAndIncludeExistingObjects(), 1);
    // The row is in the list already, so a second search adds nothing.
    EXPECT_EQ(rows.TryFindAndIncludeExistingObjects(), 0);
    EXPECT_FALSE(rows[-1]);

    // Skip cuts 5 down to the single adopted row; Create adds two rows to reach 3; the last step
    // only deactivates the third, which stays in the list.
    const std::tuple<int, MissingItems, std::size_t> steps[] = {
        {5, MissingItems::Skip, 1}, {3, MissingItems::Create, 3}, {2, MissingItems::Create, 2}};
    for (const auto& [count, missing, active] : steps) {
        rows.UpdateActiveState(count, missing);
        EXPECT_EQ(panel->GetComponentsInChildren<ListedRow>().size(), active);
    }

    std::vector<int> clicks;
    rows.OnButtonClickedIndex().AddListener([&](int index, const Any&) { clicks.push_back(index); });
    // Held in a variable because Dispose empties the list; its click afterwards must not be
    // recorded.
    const Ref<ListedRow> last = rows[2];
    last->Click();
    rows[0]->Click();
    rows.Dispose();
    last->Click();
    EXPECT_THAT(clicks, testing::ElementsAre(2, 0));
}

TEST(DynamicList, ATemplateWithoutTheComponentIsAnError) {
    TestWorld world;
    DynamicStagelList<ListedRow> rows(SceneObject::Create("Bare"), nullptr);
    // Index 0 of an empty list makes an item, and the throw comes before it is included, so the
    // count stays 0.
    EXPECT_THROW(rows[0], MissingComponentException);
    EXPECT_EQ(rows.Count(), 0);
}

} // namespace
} // namespace Qorv
