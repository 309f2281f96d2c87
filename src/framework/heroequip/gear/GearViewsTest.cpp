/*
 * Builds item tiles, slots and dressed figures from JSON and checks what they show while gear is
 * given, worn, raised in rarity and taken off. The fixtures are themselves a TestGear, so a test
 * changes the inventory directly and then looks at images, child objects or events. Where a change
 * may take effect late, frames run before the check.
 */
#include "engine/canvas/Image.h"
#include "framework/heroequip/gear/HeroEquipAttachmentDisplay.h"
#include "framework/heroequip/gear/HeroEquipLinkedSlotDisplay.h"
#include "framework/heroequip/gear/IItemRecommendationModule.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

struct GearViews : testing::Test, TestGear {
    // Puts the view below a parent view and shows it through that parent. The result is the first
    // T in the tree, which may sit below the template's root.
    template <class T> Ref<T> Show(const std::string& json) {
        const auto root =
            Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [)" + json + "]}");
        root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
        return root->GetComponentInChildren<T>();
    }

    // The path must exist below the view, since the result of Find() is used at once.
    static Ref<Image> Picture(const Ref<Component>& view, std::string_view path) {
        return view->GetTransform().Find(path)->GetComponent<Image>();
    }

    Ref<AItemMasterDisplay> ShowTile(const Ref<IItemInstance>& item) {
        const auto tile = Show<AItemMasterDisplay>(R"({"template": "ui/items/gear-tile"})");
        tile->DisplayItemInstance(item);
        return tile;
    }
    static bool IsMarked(const Ref<AItemMasterDisplay>& tile) {
        return Picture(tile, "Marks/Better")->IsActiveAndEnabled();
    }

    // The extra fields land behind "SlotDefinition" in the same JSON object, so they have to begin
    // with a comma.
    Ref<HeroEquipLinkedSlotDisplay> ShowWeaponSlot(const std::string& fields = "") {
        return Show<HeroEquipLinkedSlotDisplay>(R"({"template": "ui/items/hero-slot", "set": {
            "#:HeroEquipLinkedSlotDisplay": {"SlotDefinition": "inventory/slots/hero/weapon")" +
                                                fields + "}}}");
    }
};

TEST_F(GearViews, OnlyPiecesThatWouldImproveTheirSlotAreMarked) {
    StartService("recommendations");
    const auto common = GiveGear("star-lance"), rare = GiveGear("mammoth-club", "rare");
    RunFrames(2);
    const auto commonTile = ShowTile(common), rareTile = ShowTile(rare);
    const auto marks = [&] { return std::pair(IsMarked(commonTile), IsMarked(rareTile)); };
    // No weapon is worn yet, so either piece would improve the slot.
    EXPECT_EQ(marks(), std::pair(true, true));
    Wear(GiveGear("star-lance", "fine"));
    // The worn fine lance beats the common one but not the rare club. No frame runs in between, so
    // the marks have to follow at once.
    EXPECT_EQ(marks(), std::pair(false, true));
    Wear(rare);
    // The worn club is no improvement on itself.
    EXPECT_EQ(marks(), std::pair(false, false));

    // Raises the unworn lance above the worn rare club. Its tile isn't given the item again, so it
    // has to notice the change by itself.
    common->TrySetRarity(GearRarity("epic"));
    RunFrames(2);
    EXPECT_EQ(marks(), std::pair(true, false));
    // A tile without an item must also drop the mark of its last one.
    commonTile->DisplayItemInstance(nullptr);
    EXPECT_FALSE(IsMarked(commonTile));
}

TEST_F(GearViews, WithTwoSlotsOfATypeTheWorseOneCounts) {
    Assets::Define("test/off-hand",
                   R"({"$type": "HeroEquipSlotDefinition", "UniqueID": "off", "ItemType": "inventory/types/weapon"})");
    Assets::Define("test/two-hands", R"({"$type": "InventoryModuleID", "UniqueID": "two-hands"})");
    // Points the recommendations at a module ID that no equipment has yet, which is why the first
    // query finds nothing.
    Build(R"({"template": "services/recommendations",
              "set": {"#:HeroEquipItemRecommendationModule": {"ModuleID": "test/two-hands"}}})");
    RunFrames();
    Ref<IItemRecommendationModule> module;
    ASSERT_TRUE(Manager()->TryGetModule(module));
    const auto main = Assets::Load<HeroEquipSlotDefinition>("inventory/slots/hero/weapon");
    const auto off = Assets::Load<HeroEquipSlotDefinition>("test/off-hand");
    EquipmentTypeCachedInfo info;
    EXPECT_FALSE(module->TryGetEquipmentTypeInfo(main->Type(), info));

    // The game's own equipment module goes first, so that Gear() means the one with two weapon
    // slots that is built next.
    DestroyNow(Ref(&Gear()->GetObject()));
    const auto service = Build(R"({"template": "services/hero-equipment", "set": {"#:HeroEquipItemsModule": {
        "ModuleID": "test/two-hands", "EquipmentSlotDefinitions": ["inventory/slots/hero/weapon", "test/off-hand"]}}})");
    Finish(service->GetComponent<ILoadable>()->Load({}));
    ASSERT_TRUE(module->TryGetEquipmentTypeInfo(main->Type(), info));
    EXPECT_FALSE(info.IsRecommendationAvailable) << "Nothing is owned for the empty slots.";

    int events = 0;
    module->OnEquipmentInfoChangedEvent().AddListener([&](const auto&, const auto& changed) {
        ++events;
        info = changed;
    });
    const auto slots = Gear()->EquipController();
    slots->TrySetEquippedItem(off, GiveGear("star-lance", "epic"), DirtyFlag::OnEndOfFrame);
    // Giving the lance and putting it on make a single event.
    EXPECT_EQ(events, 1);
    EXPECT_TRUE(info.IsRecommendationAvailable);
    // The main slot is still empty. It counts as the worst and has no rarity, so an owned piece
    // can improve it.
    EXPECT_FALSE(info.WorstEquippedRarity);
    slots->TrySetEquippedItem(main, GiveGear("star-lance", "legendary"), DirtyFlag::OnEndOfFrame);
    // With legendary in one hand and epic in the other, the worse is epic.
    EXPECT_EQ(info.WorstEquippedRarity, GearRarity("epic"));
    slots->TrySetEquippedItem(main, GiveGear("star-lance", "fine"), DirtyFlag::OnEndOfFrame);
    EXPECT_EQ(info.WorstEquippedRarity, GearRarity("fine"));
    // The legendary lance has left its slot but is still owned.
    EXPECT_EQ(info.BestOwnedRarity, GearRarity("legendary"));
    // The listener refers to locals of this test, so it has to go before they do.
    module->OnEquipmentInfoChangedEvent().RemoveAllListeners();
}

TEST_F(GearViews, ASlotShowsItsTypeUntilSomethingIsWorn) {
    const auto slot = ShowWeaponSlot(R"(, "UnlockRequirement": {"$type": "ConstantBooleanRequirement"})");
    EXPECT_TRUE(Picture(slot, "Tile/Vacant/TypeMark")->IsActiveAndEnabled());
    // Compared with the slot's own answer, so the check holds whichever way the requirement
    // decides.
    EXPECT_EQ(Picture(slot, "SlotLock")->IsActiveAndEnabled(), !slot->IsUnlocked());
    EXPECT_FALSE(slot->RarityOfCurrentItem());

    const auto lance = GiveGear("star-lance", "rare");
    Wear(lance);
    EXPECT_FALSE(Picture(slot, "Tile/Vacant/TypeMark")->IsActiveAndEnabled());
    EXPECT_EQ(slot->ItemMasterDisplay()->Item(), lance);
    EXPECT_EQ(slot->RarityOfCurrentItem(), GearRarity("rare"));
    EXPECT_EQ(slot->TypeOfCurrentItem(), slot->ItemType());
}

TEST_F(GearViews, ASlotDisposesItsOwnStateButKeepsAndSparesOneThatItWasGiven) {
    const auto slot = ShowWeaponSlot();
    const auto own = slot->LinkedSlotState();
    const auto given = New<ItemSlotStateData>(nullptr, Vector3());
    slot->LinkState(given);
    Wear(GiveGear("star-lance"));
    // The weapon worn just now would have filled this state if it still followed the slot.
    EXPECT_FALSE(own->IsOccupied());

    // Moves the slot below another parent view, after which it must still use the state that it
    // was given.
    slot->GetTransform().SetParent(ShowWeaponSlot()->GetTransform().Parent());
    slot->ShowItem(MakeGear("fur-vest"));
    DestroyNow(Ref(&slot->GetObject()));
    // Holds only if the vest went into the given state and the end of the slot didn't empty it.
    EXPECT_TRUE(given->IsOccupied());
}

// Its display has two points: "hand", which falls back to a stick, and "head", which has no fallback.
struct Attachments : GearViews {
    Attachments() {
        // These names have five letters because Looks() cuts each name to that length.
        for (const char* name : {"stick", "blade", "crown"})
            Assets::Define(Format("test/{0}", name), Format(R"({{"name": "{0}"}})", name));
        for (const char* id : {"hand", "head"})
            Assets::Define(Format("test/{0}", id), R"({"$type": "EquipmentAttachmentPointDefinition"})");
    }

    // Both points hang their objects on the figure itself, so its children are all that it shows.
    // Extra fields have to begin with a comma.
    Ref<HeroEquipAttachmentDisplay> Dress(std::string_view fields = "") {
        return Build(Format(R"({{"components": [{{"$type": "HeroEquipAttachmentDisplay"{0}, "AttachmentPoints": [
            {{"Definition": "test/hand", "ParentTransform": "#", "FallbackTembrel": "test/stick"}},
            {{"Definition": "test/head", "ParentTransform": "#"}}]}}]}})",
                            fields))
            ->GetComponent<HeroEquipAttachmentDisplay>();
    }

    // Defines an item that has one entry, with only an ingame template, then adds and wears it.
    // The check of the UI variant relies on the missing one.
    Ref<HeroEquipItemInstance> WearOn(std::string_view type, std::string_view point, std::string_view look) {
        const std::string id = Format("test/{0}-{1}", type, look);
        Assets::Define(id, Format(R"({{"$type": "HeroEquipItemDefinition", "UniqueID": "{0}",
            "Type": "inventory/types/{1}", "Attachments": [{{"AttachmentPoint": "test/{2}",
            "TembrelIngame": "test/{3}"}}]}})",
                                  id, type, point, look));
        const auto item = New<HeroEquipItemInstance>(Assets::Load<HeroEquipItemDefinition>(id), GearRarity("rare"), 1);
        Gear()->AddItem(item);
        Wear(item);
        return item;
    }

    std::string Looks(const Ref<Component>& figure) {
        // Destroy(), unlike DestroyNow(), may leave a replaced object among the children until a
        // frame has run.
        RunFrames();
        std::string names;
        for (const Ref<Transform>& child : figure->GetTransform().Children())
            names += child->Name().substr(0, 5) + " ";
        return names;
    }
};

TEST_F(Attachments, TheFirstWornItemWinsAPointAndAnUnchangedPointKeepsItsObject) {
    const auto figure = Dress();
    // The head has neither an item nor a fallback, so it shows nothing.
    EXPECT_EQ(Looks(figure), "stick ");
    const auto sword = WearOn("weapon", "hand", "blade");
    Ref<HeroEquipAttachmentDisplay::AttachmentPoint> hand;
    ASSERT_TRUE(figure->TryGetAttachmentPoint(Assets::Load<EquipmentAttachmentPointDefinition>("test/hand"), hand));
    const auto blade = hand->CurrentInstance();

    const auto cloak = WearOn("cloak", "hand", "crown");
    WearOn("helmet", "head", "crown");
    // The cloak also has an entry for the hand but comes after the sword, so the one crown here is
    // the helmet's.
    EXPECT_EQ(Looks(figure), "blade crown ");
    // The cloak and the helmet each caused an update, yet the hand still has the same object and
    // not a new one from the same template.
    EXPECT_EQ(hand->CurrentInstance(), blade);
    // The sword still decides the hand but has no UI template, so the point falls back to the
    // stick. The helmet has none either, and the head stays empty.
    EXPECT_EQ(Looks(Dress(R"(, "AttachmentVariant": "UI")")), "stick ");

    Gear()->EquipController()->TryUnEquipItem(sword, DirtyFlag::OnEndOfFrame);
    // Without the sword the cloak's entry wins the hand. The helmet's crown keeps its place, and
    // the new one comes after it.
    EXPECT_EQ(Looks(figure), "crown crown ");
    Gear()->EquipController()->TryUnEquipItem(cloak, DirtyFlag::OnEndOfFrame);
    // The hand is back at its fallback, again as a new last child behind the helmet's crown.
    EXPECT_EQ(Looks(figure), "crown stick ");
}

TEST_F(Attachments, AFigureCatchesUpWhenItIsActivatedAndFollowsAControllerThatItIsGiven) {
    const auto pooled = Dress(), manual = Dress(R"(, "AutoUpdate": false)");
    // Takes the listener off, so the weapon that is worn next doesn't reach this figure.
    pooled->GetObject().SetActive(false);
    WearOn("weapon", "hand", "blade");
    EXPECT_EQ(Looks(pooled), "stick ");
    pooled->GetObject().SetActive(true);
    EXPECT_EQ(Looks(pooled), "blade ");

    manual->SetEquipController(Gear()->EquipController());
    // Taking a controller only starts the listening. Nothing has been drawn yet, not even the
    // fallback.
    EXPECT_EQ(Looks(manual), "");
    WearOn("helmet", "head", "crown");
    // The helmet's change updates all points, so the blade that was worn earlier appears with it.
    EXPECT_EQ(Looks(manual), "blade crown ");
}

} // namespace
} // namespace Qorv
