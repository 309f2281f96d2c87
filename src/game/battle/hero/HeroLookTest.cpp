// What the real game's hero wears can be seen on her, on the lane and in a window.

#include "engine/assets/Instantiate.h"
#include "engine/canvas/Image.h"
#include "engine/rendering/SpriteRenderer.h"
#include "game/battle/hero/HeroItemDefinition.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "testing/BootedGame.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

#include <set>

namespace Entities {
namespace {

using Look = std::set<std::string>;

// Collects the sprite names of the visible graphics below a figure. As a set it ignores drawing
// order and repeats, so sprites of the lane and images of a canvas can be compared.
template <class TGraphic> Look LookOf(const SceneObject& figure) {
    Look look;
    for (const Ref<TGraphic>& graphic : figure.GetComponentsInChildren<TGraphic>())
        if (graphic->IsActiveAndEnabled() && graphic->GetSprite()) look.insert(graphic->GetSprite()->Name());
    return look;
}

TEST(HeroLook, EveryPieceChangesHerAlikeOnTheLaneAndInAWindow) {
    BootedGame game;
    const auto hero = Assets::Load<HeroItemDefinition>("inventory/items/heroes/gatekeeper")->UnitDefinition();
    const auto onLane = UnitFactory::Instance()->GetUnitGraphicInstance(*hero, nullptr);
    const auto inWindow = game.Build(R"({"template": "ui/items/hero-figure"})");
    // Lets the figures catch up with a change of gear before it reads them, and checks on each
    // call that both show the same.
    const auto look = [&] {
        game.RunFrames();
        const Look pieces = LookOf<SpriteRenderer>(onLane->GetTransform().Find("body")->GetObject());
        EXPECT_EQ(LookOf<Image>(*inWindow), pieces);
        return pieces;
    };

    const Look bare = look();
    EXPECT_EQ(bare, LookOf<Image>(*game.Build(R"({"template": "figures/hero/canvas"})")));
    std::set<Look> seen{bare};
    for (const auto& definition : TestGear::Gear()->AllItemDefinitions()) {
        // Heroes are items of the same inventory, but they are not worn as a piece on her.
        if (definition.Is<HeroItemDefinition>()) continue;
        const auto piece = TestGear::GiveGear(definition->UniqueID());
        const auto oldPortrait = hero->Icon();
        TestGear::Wear(piece);
        EXPECT_NE(hero->Icon(), oldPortrait);
        const Look dressed = look();
        // The insertion fails if the piece leaves her bare look unchanged or repeats the look of
        // an earlier piece.
        EXPECT_TRUE(seen.insert(dressed).second) << definition->UniqueID();
        // Both sets are sorted, as includes requires. If every bare sprite were still there, the
        // piece would merely lie on top.
        EXPECT_FALSE(std::ranges::includes(dressed, bare)) << "It must take the place of one of her own pieces.";
        // Taken off again, so that the next piece is seen alone and the last check finds her bare.
        TestGear::Gear()->EquipController()->TryUnEquipItem(piece, DirtyFlag::OnEndOfFrame);
    }
    EXPECT_EQ(look(), bare);
}

} // namespace
} // namespace Entities
