/*
 * Tests the flat and the deep prerender manager with coloured rectangles in place of real objects.
 * Each test builds a rig of manager, stage and disabled camera, asks for pictures by card, and
 * checks the pixels, the tokens and the order in which objects are despawned. A card's colour
 * serves as its identity throughout, so a new card of the same colour means the same picture.
 */
#include "engine/reflection/Describe.h"
#include "engine/rendering/MeshRenderer.h"
#include "framework/core/game/DefaultGame.h"
#include "framework/render/prerender/A2DPrerenderManager.h"
#include "framework/render/prerender/A3DPrerenderManager.h"
#include "framework/render/prerender/IPoolablePrerenderObject.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>

#include <thread>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A plain rectangle, somewhere.
struct Card : Object {
    Card(Color color, Rect area) : color(color), area(area) {}

    Color color;
    Rect area;
    std::optional<TaskSource<>> delivery; // None: it is there at once.
};

class CardView : public Component {};
REGISTER_TYPE(CardView);

// Covers its card, but is in no picture.
class CardLabel : public Component, public virtual IPoolablePrerenderObject {
public:
    // Counts over all labels and outlives a test, so whoever reads it sets it back to 0.
    static inline int returned = 0;

    bool IsPooled() const override { return isPooled_; }
    void IsPooled(bool isPooled) override { isPooled_ = isPooled; }
    void Despawn() override {
        isPooled_ = false;
        ++returned;
    }

private:
    bool isPooled_ = true;
};
REGISTER_TYPE(CardLabel);

// Base is the manager template under test and Self the final class, which is passed on to it. Both
// kinds of manager thus make and remove their cards in the same way.
template <template <class, class, class> class Base, class Self> class CardManager : public Base<Card, CardView, Self> {
public:
    std::vector<std::string> despawned;

protected:
    void DespawnTembrel(const Ref<CardView>& instance) override {
        // The name is noted before the object is destroyed. It is the colour in hex, so the list
        // shows which cards went, and in what order.
        despawned.push_back(instance->Name());
        Destroy(&instance->GetObject());
    }
    // The area plays no part: a red card of another size and place still shares the first red
    // card's picture.
    std::string GetUniqueVisualID(const Card& card) const override { return card.color.ToHexRgb(); }
    Task<Ref<CardView>> SpawnTembrel(Ref<Card> card, Ref<Transform> parent, CancellationToken) override {
        // A card with a delivery holds the coroutine here until the test completes it. If the test
        // sets an exception instead, it is thrown from this line and no object is made.
        if (card->delivery) co_await card->delivery->GetTask();
        const Ref<CardView> view = Instantiate(Assets::Load<SceneObject>("card"), parent)->GetComponent<CardView>();
        view->GetObject().Name(GetUniqueVisualID(*card));
        // The root has a CardView and gets the card's colour, while the label gets the same area
        // in gray. With its order of 1 the label would hide the card, so a picture in the card's
        // colour proves that the label was left out.
        for (const Ref<MeshFilter>& filter : view->GetComponentsInChildren<MeshFilter>())
            filter->OwnMesh()->AddQuad(card->area, {}, filter->GetComponent<CardView>() ? card->color : Color::Gray());
        co_return view;
    }
};

class FlatCards : public CardManager<A2DPrerenderManager, FlatCards> {
public:
    static void Describe(TypeBuilder<FlatCards>& type) { type.Base<A2DPrerenderManager<Card, CardView, FlatCards>>(); }
};
class DeepCards : public CardManager<A3DPrerenderManager, DeepCards> {
public:
    static void Describe(TypeBuilder<DeepCards>& type) { type.Base<A3DPrerenderManager<Card, CardView, DeepCards>>(); }
};
REGISTER_TYPE(FlatCards);
REGISTER_TYPE(DeepCards);

// Settings are JSON fields that each end in a comma, such as "ReleaseQueueSize": 1, because they
// are pasted in before the $type field. Both assets are defined first, as the rig names the
// picture when it is built and the card is loaded on each spawn.
template <class Manager> Ref<Manager> Build(DrawingWorld& world, std::string_view settings = "") {
    Assets::Define("picture", R"({"$type": "RenderTexture", "width": 16, "height": 16})");
    Assets::Define("card", R"({
        "components": [{"$type": "CardView"}, {"$type": "MeshRenderer"},
                       {"$type": "ObjectPrerenderDisabler", "ObjectsToDisablePrerendering": ["#Label"]}],
        "children": [{"name": "Label", "components": [{"$type": "CardLabel"}, {"$type": "MeshRenderer", "order": 1}]}]})");
    const std::string orthographic = std::is_same_v<Manager, FlatCards> ? "true" : "false";
    const Ref<SceneObject> rig = world.Build(
        R"({"components": [{"RenderingCamera": "#Camera", "TargetRoot": "#Stage", "RenderTexture": "picture",)" +
        std::string(settings) + R"("$type": ")" + TypeName(typeid(Manager)) + R"("}], "children": [
            {"name": "Stage", "transform": {"position": [100, 0, 0]}},
            {"name": "Camera", "transform": {"position": [100, 0, -10]},
             "components": [{"$type": "Camera", "enabled": false, "orthographic": )" +
        orthographic + "}]}]}");
    return rig->GetComponent<Manager>();
}

// None while it isn't painted yet, or once it is destroyed.
Ref<Texture> PictureOf(const Ref<Texture2DToken>& token) {
    Ref<Texture> picture;
    // A promise that is already resolved calls the listener at once. Otherwise the listener must
    // not stay behind, as it refers to a local variable; removing it also removes every other
    // listener of this token.
    token->TexturePromise()->Then([&](Ref<Texture> texture) { picture = texture; });
    token->TexturePromise()->RemoveAllListeners();
    return picture;
}

Ref<Card> CardOf(Color color, Rect area = {0, 0, 1, 1}) {
    return New<Card>(color, area);
}

TEST(PrerenderManager, SharesAPictureThatFitsTheObjectUntilItIsLongUnwanted) {
    DrawingWorld world({16, 16});
    const Ref<FlatCards> manager = Build<FlatCards>(world, R"("ReleaseQueueSize": 1,)");
    EXPECT_EQ(manager->GetTexture(nullptr, manager), nullptr);

    const Ref<Card> red = CardOf(Color::Red(), {50, 20, 4, 2});
    const Ref<Texture2DToken> token = manager->GetTexture(red, manager);
    const Ref<Texture> picture = PictureOf(token);
    ASSERT_TRUE(picture);
    EXPECT_EQ(std::exchange(CardLabel::returned, 0), 1);
    // The card is 4 by 2, so fitting its width to 16 pixels gives 4 pixels a unit and a height of
    // 8. It fills the rows 4 to 11 from edge to edge, and the rows 2 and 13 stay black.
    for (const int x : {0, 15})
        EXPECT_EQ(picture->GetPixel(x, 8), Color::Red());
    for (const int y : {2, 13})
        EXPECT_EQ(picture->GetPixel(8, y), Color::Black());
    // Any component can be a requester, so the manager's own transform stands in for a second one.
    const Ref<Component> other = &manager->GetTransform();
    EXPECT_EQ(manager->GetTexture(CardOf(Color::Red()), other), token);
    world.RunFrames(7);
    // Two requests have led to a single object.
    EXPECT_THAT(manager->despawned, ElementsAre("FF0000"));

    // Of those that nobody wants, the last one is kept.
    manager->TryReleaseTexture(red, manager);
    manager->TryReleaseTexture(red, other);
    EXPECT_EQ(manager->GetTexture(red, other), token);
    manager->TryReleaseTexture(red, other);
    // Requests and releases with two separate cards, which works because the colour identifies
    // them.
    const auto showOnce = [&](Color color) {
        manager->GetTexture(CardOf(color), manager);
        world.RunFrames(2);
        manager->TryReleaseTexture(CardOf(color), manager);
    };
    showOnce(Color::Green());
    world.RunFrames(2);
    EXPECT_TRUE(picture);
    showOnce(Color::Blue());
    world.RunFrames(2);
    EXPECT_FALSE(picture);
    // The old picture is destroyed, so red starts over with a new token.
    EXPECT_NE(manager->GetTexture(red, manager), token);
}

TEST(PrerenderManager, ServesWhoeverHasWaitedForIt) {
    DrawingWorld world({8, 16}); // The picture's shape isn't the screen's.
    world.Add<DefaultGame>("Game");
    Ref<Texture2DToken> token;
    // Asks before the manager exists. The callback runs while Build creates it, so the token is
    // set by the time Build returns.
    AGame::WhenService<FlatCards>()->Then(
        [&](Ref<FlatCards> manager) { token = manager->GetTexture(CardOf(Color::Red()), manager); });
    const Ref<FlatCards> manager = Build<FlatCards>(world);
    const Ref<Texture> picture = PictureOf(token);
    ASSERT_TRUE(picture);
    // A 1 by 1 card fills a 16 by 16 picture up to its corners. The view must follow the picture's
    // shape for that, not the screen's 8 by 16.
    for (const int corner : {0, 15})
        EXPECT_EQ(picture->GetPixel(corner, corner), Color::Red());
    // No frame has run yet, and the drawn object is still parked here.
    EXPECT_FALSE(manager->GetTransform().Find("DisabledRoot")->Children().empty());
}

TEST(PrerenderManager, TakesAsManyPicturesAFrameAsFitTheBudget) {
    const struct {
        const char* settings;
        // Pictures taken before the first, second and third frame. The first is taken inside
        // GetTexture; a small budget then adds one a frame, while a huge one takes the other three
        // in a single frame.
        std::vector<int> expected;
    } cases[] = {{R"("FrameRenderBudget": 10,)", {1, 2, 3}}, {R"("FrameRenderBudget": 1e9,)", {1, 4, 4}}};
    for (const auto& [settings, expected] : cases) {
        DrawingWorld world({16, 16});
        const Ref<FlatCards> manager = Build<FlatCards>(world, settings);
        int taken = 0;
        const Action<Camera&> takeLong = [&](Camera&) {
            // Makes each picture last at least 6 ms, so two need 12 or more.
            std::this_thread::sleep_for(std::chrono::milliseconds(6));
            ++taken;
        };
        Camera::OnBeginRendering().Add(takeLong);
        std::vector<int> counts;
        for (const Color color : {Color::Red(), Color::Green(), Color::Blue(), Color::White()})
            manager->GetTexture(CardOf(color), manager);
        for (int frame = 0; frame < 3; ++frame) {
            counts.push_back(taken);
            world.RunFrames();
        }
        // The listener refers to the local counter, so it has to go before this round ends.
        Camera::OnBeginRendering().Remove(takeLong);
        EXPECT_EQ(counts, expected) << settings;
    }
}

TEST(PrerenderManager, RemovesObjectsThatAreNoLongerNeededForAPicture) {
    DrawingWorld world({16, 16});
    const Ref<FlatCards> manager = Build<FlatCards>(world, R"("ReleaseQueueSize": 0,)");
    manager->GetTexture(CardOf(Color::Red()), manager);
    const Ref<Card> waiting = CardOf(Color::Green()), late = CardOf(Color::Blue());
    late->delivery.emplace();
    // Green is given up while its finished object waits to be drawn, blue while its object is
    // still being made.
    for (const Ref<Card>& card : {waiting, late}) {
        manager->GetTexture(card, manager);
        manager->TryReleaseTexture(card, manager);
    }
    for (const Color color : {Color::White(), Color::Black()}) {
        manager->GetTexture(CardOf(color), manager);
        world.RunFrames();
    }
    EXPECT_THAT(manager->despawned, ElementsAre("00FF00"));
    // Blue's object arrives only now, long after its release, and must be removed instead of
    // drawn.
    late->delivery->TrySetResult();
    world.RunFrames();
    EXPECT_THAT(manager->despawned, ElementsAre("00FF00", "0000FF"));
}

TEST(PrerenderManager, TriesAgainAfterAnObjectCouldNotBeMade) {
    DrawingWorld world({16, 16});
    const Ref<FlatCards> manager = Build<FlatCards>(world);
    const Ref<Card> card = CardOf(Color::Red());
    card->delivery.emplace();
    const Ref<Texture2DToken> token = manager->GetTexture(card, manager);
    // The failure reaches both the token's promise and the log. The same card must then get a
    // fresh attempt, not the failed token.
    card->delivery->TrySetException(std::make_exception_ptr(InvalidOperationException("No such card")));
    world.RunFrames();
    EXPECT_EQ(token->TexturePromise()->State(), PromiseState::Failed);
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("No such card")));
    card->delivery.reset();
    EXPECT_TRUE(PictureOf(manager->GetTexture(card, manager)));
}

TEST(PrerenderManager, SeesEachOfSeveralModelsWhole) {
    DrawingWorld world({16, 16});
    const Ref<DeepCards> manager = Build<DeepCards>(world);
    std::vector<Ref<Texture2DToken>> tokens;
    // Sizes of 1, 40 and 2 at different places: each model needs its own fit to have its colour in
    // the centre and a black margin at pixel (1, 1).
    for (const Ref<Card>& card :
         {CardOf(Color::Red()), CardOf(Color::Green(), {10, 0, 40, 40}), CardOf(Color::Blue(), {-10, 5, 2, 2})})
        tokens.push_back(manager->GetTexture(card, manager));
    world.RunFrames(3);
    std::string centers;
    for (const Ref<Texture2DToken>& token : tokens) {
        const Ref<Texture> picture = PictureOf(token);
        ASSERT_TRUE(picture);
        centers += picture->GetPixel(8, 8).ToHexRgb() + " ";
        EXPECT_EQ(picture->GetPixel(1, 1), Color::Black());
    }
    EXPECT_EQ(centers, "FF0000 00FF00 0000FF ");
}

} // namespace
} // namespace Qorv
