/*
 * Plays taps, drags and cancelled touches on a small scene and compares the calls that arrive with
 * those expected. The fixture builds a canvas with a card and an inactive cover. Take empties the
 * notes of a Listener, so that every step of a test sees just its own.
 */
#include "engine/events/EventSystem.h"

#include "engine/input/Input.h"
#include "testing/Gestures.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Notes the calls in their order. OnSelect isn't noted, so a press that selects the listener shows
// up as "down" alone.
struct Listener : Component,
                  virtual IPointerDownHandler,
                  virtual IPointerUpHandler,
                  virtual IPointerClickHandler,
                  virtual ISelectionHandler {
    void OnPointerDown(PointerEvent&) override { notes.push_back("down"); }
    void OnPointerUp(PointerEvent&) override { notes.push_back("up"); }
    void OnPointerClick(PointerEvent& event) override {
        notes.push_back("click");
        // Takes back the mark that Pointer::Offer set before the call, so the click goes on to the
        // next hit.
        if (passesClicks) event.Reset();
    }
    void OnDeselect(const PointerEvent* cause) override { notes.push_back(cause ? "left by pointer" : "left by code"); }
    std::vector<std::string> Take() { return std::exchange(notes, {}); }

    std::vector<std::string> notes;
    bool passesClicks = false;
};

struct EventSystemTest : testing::Test, TestWorld {
    Ref<SceneObject> Find(std::string_view path) { return &canvas->GetTransform().Find(path)->GetObject(); }

    const Vector2 middle{360, 640}, corner{20, 20};
    Ref<SceneObject> canvas = Build(R"({"rect": {}, "components": [{"$type": "Canvas"}], "children": [
        {"name": "Card", "rect": {"size": [200, 200]}, "children": [{"components": [{"$type": "Image"}]}]},
        {"name": "Cover", "active": false, "components": [{"$type": "HitArea"}]}]})");
    // Must be declared after the canvas, which Find searches. The Image is on a child, so a press
    // has to climb to the card to find this listener.
    Ref<Listener> card = Find("Card")->AddComponent<Listener>();
};

TEST_F(EventSystemTest, OnlyAFingerThatLiftsWhereItPressedClicks) {
    Tap(*this, *card);
    EXPECT_THAT(card->Take(), ElementsAre("down", "up", "click"));

    // The card gets its "up" although the finger lifts elsewhere, but a click needs the card under
    // the finger at that moment.
    Drag(*this, middle, corner);
    Release(*this);
    EXPECT_THAT(card->Take(), ElementsAre("down", "up"));

    Press(*this, middle);
    Input::FeedTouch(TouchPhase::Canceled, middle);
    RunFrames();
    EXPECT_THAT(card->Take(), ElementsAre("down", "up"));

    // The press on empty ground deselects the card. The finger then ends above it, but never
    // pressed it, so there is no "up" and no click.
    Drag(*this, corner, middle);
    Release(*this);
    EXPECT_THAT(card->Take(), ElementsAre("left by pointer"));
}

TEST_F(EventSystemTest, ACoverKeepsAClickUnlessItResetsTheEvent) {
    Find("Cover")->SetActive(true);
    const Ref<Listener> cover = Find("Cover")->AddComponent<Listener>();
    Tap(*this, middle);
    EXPECT_THAT(card->Take(), IsEmpty());
    cover->passesClicks = true;
    Tap(*this, middle);
    // The cover resets only clicks and keeps the press, so the card gets a click with no "down" or
    // "up" before it.
    EXPECT_THAT(card->Take(), ElementsAre("click"));
}

TEST_F(EventSystemTest, AnObjectMayVanishUnderTheFinger) {
    Press(*this, middle);
    // Events skip disabled components, so neither the "up" nor the click may reach the card.
    card->Enabled(false);
    Release(*this);
    EXPECT_THAT(card->Take(), ElementsAre("down"));

    card->Enabled(true);
    Press(*this, middle);
    DestroyNow(canvas);
    Release(*this);
    // A release doesn't change the selection, so the reference itself must count as empty once its
    // object is destroyed.
    EXPECT_FALSE(EventSystem::Selected());
}

TEST_F(EventSystemTest, CollidersAreHitBehindTheInterfaceAndThroughThoseThatDoNotListen) {
    Build(R"({"tag": "MainCamera", "transform": {"position": [0, 0, -10]}, "components": [{"$type": "Camera"}]})");
    Build(R"({"transform": {"position": [0, 0, -1]}, "components": [{"$type": "CircleCollider", "radius": 5}]})");
    const Ref<Listener> coin = Build(R"({"components": [{"$type": "CircleCollider"}]})")->AddComponent<Listener>();
    Tap(*this, *coin);
    EXPECT_THAT(coin->Take(), IsEmpty());
    // About 3.6 units from the origin: no longer behind the card, but still inside the circle of
    // radius 5. That circle is nearer, at z = -1, and would take the tap if it weren't left out
    // for having no listener.
    coin->GetTransform().Position({2, -3});
    Tap(*this, *coin);
    EXPECT_THAT(coin->Take(), ElementsAre("down", "up", "click"));
}

} // namespace
} // namespace Engine
