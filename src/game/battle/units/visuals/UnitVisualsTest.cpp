/*
 * Puts units, bare graphics and portraits into a small simulated world and checks what would be
 * seen of them. Each test builds its own world before it loads or defines an asset, acts on a unit
 * or a graphic, and reads the result back from the renderers, texts and properties of its
 * children. Where an effect needs time, the test runs frames or seconds between the action and the
 * check; where it has to show at once, the check follows directly.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/rendering/SpriteRenderer.h"
#include "engine/text/WorldText.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "game/battle/icons/PreviewItemRenderer.h"
#include "game/battle/units/UnitControllers.h"
#include "game/battle/units/visuals/HitPointsDisplay.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/units/visuals/UnitSkins.h"
#include "game/battle/units/visuals/UniversalUnitSkinApplier.h"
#include "game/battle/units/weapons/WeaponControllers.h"
#include "testing/DrawingWorld.h"
#include "testing/TestGlobalData.h"
#include "testing/TestLane.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// Looks through inactive children as well, because several tests ask for a piece just to see that
// it is hidden. The first renderer of that name wins. Without a match the result is null, and the
// callers use it unchecked, so the name must exist on the graphic.
Ref<SpriteRenderer> PieceOf(const Component& unit, std::string_view name) {
    for (const auto& piece : unit.GetComponentsInChildren<SpriteRenderer>(Search::IncludeInactive))
        if (piece->Name() == name) return piece;
    return nullptr;
}

TEST(UnitVisuals, AnEnemyIsMirroredInItsColoursWithAnUprightBarThatComesWithTheFirstHit) {
    TestWorld world;
    const auto knight = world.Add<TestLane>()->Spawn("battle/units/medieval-3", Teams::Enemy, {0, 0});
    const auto bar = knight->GetComponentInChildren<HitPointsDisplay>();
    const auto torso = PieceOf(*knight, "torso");
    world.RunFrames(3);
    // The sign of the transformed x axis tells whether a piece is mirrored, whichever of its
    // parents did it. The torso must come out negative; the bar below the same mirrored unit must
    // come out positive, or it would drain the wrong way round.
    EXPECT_LT(torso->GetTransform().TransformVector({1, 0, 0}).x, 0);
    EXPECT_GT(bar->GetTransform().TransformVector({1, 0, 0}).x, 0);
    EXPECT_GT(torso->GetColor().r, torso->GetColor().b);
    EXPECT_EQ(PieceOf(*knight, "badge")->GetSprite()->Name(), "badge-cross");
    EXPECT_FALSE(bar->IsActiveAndEnabled());

    knight->DealDamage(40);
    const float flashedAt = torso->Properties().GetFloat("_StartTime");
    EXPECT_FLOAT_EQ(flashedAt, Time::Now());
    EXPECT_TRUE(bar->IsActiveAndEnabled());
    // Moves the clock on, so that a second flash would write a start time other than flashedAt.
    // Setting the hit points to 75 must not flash, as it is no blow.
    world.RunFrames();
    knight->HitPoints(75);
    EXPECT_EQ(torso->Properties().GetFloat("_StartTime"), flashedAt);
    // 75 points make 0.75 of the bar, so this unit's maximum is 100.
    EXPECT_FLOAT_EQ(bar->GetComponent<AProgressBarController>()->Progress(), 0.75f);
    // Takes exactly the 75 points that are left. At 0 the bar has to go within this call, as no
    // frame runs before the check.
    knight->DealDamage(75);
    EXPECT_FALSE(bar->IsActiveAndEnabled());
}

TEST(UnitVisuals, EveryHitShowsANumberThatFadesAndThenCostsNothing) {
    TestWorld world;
    const auto unit = world.Add<TestLane>()->Spawn("battle/units/stone-1", Teams::Player, {0, 0});
    const auto number = unit->GetComponentInChildren<WorldText>(Search::IncludeInactive);
    // 12.4 must read as 12, so fractions are not simply rounded up, yet 0.2 must read as 1 and not
    // as 0. The second pass uses the same text object again, which shows that a faded number comes
    // back at full strength.
    for (const auto& [damage, text] : {std::pair{12.4f, "-12"}, {0.2f, "-1"}}) {
        world.RunFrames();
        unit->DealDamage(damage);
        world.RunSeconds(0.1);
        EXPECT_TRUE(number->IsActiveAndEnabled());
        EXPECT_EQ(number->Content(), text);
        EXPECT_EQ(number->Alpha(), 1);
        world.RunSeconds(0.5);
        EXPECT_LT(number->Alpha(), 0.5f);
        // By now 0.8 seconds have passed since the blow: the number was opaque at 0.1 and below
        // half at 0.6. The search that follows leaves out inactive objects, so a particle system
        // may still exist as long as it is switched off.
        world.RunSeconds(0.2);
        EXPECT_FALSE(unit->GetComponentInChildren<ParticleSystem>());
    }
}

TEST(UnitVisuals, ABeatenPortraitHasTheFaceOfTheFallen) {
    TestWorld world;
    for (const char* figure : {"stone-1", "powder-3", "star-3"}) {
        SCOPED_TRACE(figure);
        // The graphic stands alone, with no parent and no unit, so the change of face may not
        // depend on either.
        const auto graphic =
            Instantiate(Assets::Load<UnitGraphicController>(std::string("graphics/") + figure), nullptr);
        graphic->ShowBeatenFace();
        EXPECT_TRUE(PieceOf(*graphic, "face_out")->IsActiveAndEnabled());
        EXPECT_FALSE(PieceOf(*graphic, "face")->IsActiveAndEnabled());
    }
}

TEST(UnitVisuals, AUniversalSkinIsPutTogetherAndItsWeaponPicksTheController) {
    TestWorld world;
    // The bar's place is tied to the hat, which sits 2 above the body. That is where the 2 in the
    // height check further down comes from.
    Assets::Define("body", R"({"components": [{"$type": "SpriteRenderer"}, {"$type": "UniversalBodyConfigController",
          "BodyRenderer": "#", "FaceRenderer": "#Face", "HatRenderer": "#Hat", "HPPosition": "#Hat"}],
        "children": [{"name": "Face", "components": [{"$type": "SpriteRenderer"}]},
          {"name": "Hat", "transform": {"position": [0, 2, 0]}, "components": [{"$type": "SpriteRenderer"}]}]})");
    Assets::Define(
        "club",
        R"({"components": [{"$type": "SpriteRenderer"}, {"$type": "MeleeWeaponController", "SpriteRenderer": "#"}]})");
    Assets::Define("sling", R"({"components": [{"$type": "SpriteRenderer"}, {"$type": "RangedWeaponController",
        "SpriteRenderer": "#", "ProjectileStartTransform": "#", "ProjectileTembrel": "battle/shots/spear"}]})");
    // Names no hat, so the hat's renderer has to end up inactive while the face is shown.
    Assets::Define("slinger-skin",
                   R"({"$type": "UniversalUnitSkin", "WeaponTembrel": "sling", "ProjectileColor": "#00ff00",
        "BodyPreset": {"Sprite": "units/pieces/torso-pelt", "Tembrel": "body"}, "Face": {"Sprite": "units/pieces/face-keen"}})");
    // Differs from its base in the weapon alone, so what changes after the second ApplySkin is due
    // to the weapon.
    Assets::Define("clubber-skin", R"({"$base": "slinger-skin", "WeaponTembrel": "club"})");
    Assets::Define("slinger", R"({"$base": "battle/unit/roles/shooter", "UnitSkin": "slinger-skin"})");

    const auto lane = world.Add<TestLane>();
    const auto unit = lane->Spawn("slinger", Teams::Player, {0, 0});
    EXPECT_TRUE(unit.Is<RangedUnitController>());
    EXPECT_TRUE(PieceOf(*unit, "Face")->IsActiveAndEnabled());
    EXPECT_FALSE(PieceOf(*unit, "Hat")->IsActiveAndEnabled());
    EXPECT_EQ(PieceOf(*unit, "HitPoints")->GetTransform().Position().y, 2);

    lane->Spawn("battle/units/stone-1", Teams::Enemy, {2, 0});
    // An assertion and not an expectation, because the next statement dereferences the projectile.
    // The enemy two units away gives the slinger something to shoot at.
    ASSERT_TRUE(
        world.RunUntil([&] { return static_cast<bool>(lane->GetComponentInChildren<AProjectileController>()); }));
    // The skin's #00ff00 has gone through the weapon to the shot and arrives as green 1 with full
    // alpha.
    EXPECT_EQ(PieceOf(*lane->GetComponentInChildren<AProjectileController>(), "Graphic")->GetColor(),
              Color(0, 1, 0, 1));

    unit->GetComponentInChildren<UniversalUnitSkinApplier>()->ApplySkin(
        Assets::Load<UniversalUnitSkin>("clubber-skin"));
    EXPECT_TRUE(unit->GetUnitGraphicController()->WeaponController().Is<MeleeWeaponController>());
    // The replaced weapon lasts until the end of the frame, so the sling's controller can be found
    // until a frame has run.
    world.RunFrames();
    EXPECT_FALSE(unit->GetComponentInChildren<RangedWeaponController>());
}

TEST(UnitVisuals, PortraitsOfOneFrameShowEachItsOwnFigureAndLeaveNothingBehind) {
    DrawingWorld world({16, 16});
    LoadGlobalData(world);
    const auto iconOf = [](const char* id) { return Assets::Load<IUnitDefinition>(id)->Icon(); };
    const auto pixelsOf = [](const Ref<IDynamicSpriteAssetController>& icon) {
        Ref<Sprite> sprite;
        icon->TryGetCurrentSprite(sprite);
        const auto bytes = sprite->GetTexture()->Bytes();
        return std::vector(bytes.begin(), bytes.end());
    };
    // The same figure under another id. Its portrait is drawn in a frame of its own and serves as
    // the model for the one that shares its frame.
    Assets::Define("twin", R"({"$base": "battle/units/stone-1"})");
    const auto alone = iconOf("twin");
    world.RunFrames();
    // The icon itself is not needed. Asking for it puts another figure into the same frame, just
    // ahead of the one under test, where the two could get mixed up.
    iconOf("battle/units/medieval-3");
    const auto second = iconOf("battle/units/stone-1");
    EXPECT_EQ(second->State(), DynamicSpriteState::Loading);
    world.RunFrames();

    const auto pixels = pixelsOf(second), expected = pixelsOf(alone);
    int opaque = 0, different = 0;
    // Four bytes make a pixel and the fourth is its alpha, so the loop visits bytes 3, 7, 11 and
    // so on. It compares outlines, not colours, and lets alpha differ by up to 32 of 255.
    for (std::size_t alpha = 3; alpha < pixels.size(); alpha += 4) {
        opaque += pixels[alpha] == 255;
        different += std::abs(pixels[alpha] - expected[alpha]) > 32;
    }
    // Two blank pictures would also be equal, so enough of the figure has to be there for the
    // comparison to count.
    EXPECT_GT(opaque, 10'000);
    EXPECT_EQ(different, 0);
    EXPECT_EQ(iconOf("battle/units/stone-1"), second);
    EXPECT_FALSE(Scene::FindComponent<PreviewItemRenderer>(Search::IncludeInactive));

    // Here the failure is there at once, without a frame, and must leave exactly one error behind.
    EXPECT_EQ(iconOf("battle/unit/roles/fighter")->State(), DynamicSpriteState::FailedToLoad);
    EXPECT_THAT(world.TakeErrors(), testing::ElementsAre(testing::HasSubstr("Failed to instantiate unit graphics")));
}

} // namespace

} // namespace Entities
