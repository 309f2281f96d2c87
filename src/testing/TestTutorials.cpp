/*
 * Sets up a small tutorial environment: an overlay, a screen with four named objects, two flags
 * and the service that runs lessons. The constructor defines the assets, loads the global data and
 * the window manager, then puts the screen on the main UI and starts the service. A test then
 * defines lessons as JSON, starts them through the service and looks objects up by path. Drag
 * handlers and NoteAction append to one static string, so a test can check the order of input and
 * tutorial actions together.
 */
#include "testing/TestTutorials.h"

#include "engine/events/PointerEvent.h"
#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "testing/TestGlobalData.h"

namespace Qorv {
namespace {

// Writes down how it is pressed, and where it is dropped.
struct DraggedPiece : Component, virtual IDragHandler, virtual IPointerDownHandler, virtual IPointerUpHandler {
    void OnPointerDown(PointerEvent&) override { NoteAction::Notes += "v"; }
    void OnPointerUp(PointerEvent&) override { NoteAction::Notes += "^"; }
    void OnBeginDrag(PointerEvent&) override { NoteAction::Notes += "<"; }
    void OnEndDrag(PointerEvent& event) override {
        // Over the slot, with "Slot" first among the hovered objects, this notes "Slot>". Over
        // nothing it notes "back>".
        NoteAction::Notes += event.hovered.empty() ? "back>" : event.hovered.front()->Name() + ">";
    }
};
REGISTER_TYPE(DraggedPiece);

// The references have to match objects of the base overlay. OnCreate uses the skip button without
// a null check, so that one must be found.
constexpr std::string_view Overlay = R"({"base": "ui/tutorials/overlay",
    "components": [{"$type": "LessonController", "DragHelper": "#DragRelay", "ButtonHelper": "#ClickRelay",
        "BackgroundDarkener": "#Darkener", "SkipButton": "#Skip", "BubbleController": "#Bubble",
        "TutorialSpotlight": "#Spotlight", "TapToContinueButton": "#TapCatcher",
        "TapToContinueCanvasGroup": "#TapHint"}],
    "set": {"#Corners:TutorialHighlightCornersController": {"TutorialController": "#"}}})";

// The reference IDs repeat the assets that the constructor defines, and steps find the four
// objects through them. The two buttons are 260 wide with positions 300 apart, which leaves a gap
// of 40, so a tap on one can't land on the other. The icons are made raycast targets so that the
// pointer can hit them.
constexpr std::string_view Screen = R"({"layer": "UI", "rect": {},
    "components": [{"$type": "Raycaster"}, {"$type": "TutorialAwakeReferencesAssigner", "ReferencedObjects": [
        {"ReferenceID": "test/Gate", "Value": "#Gate"}, {"ReferenceID": "test/Shop", "Value": "#Shop"},
        {"ReferenceID": "test/Piece", "Value": "#Piece"}, {"ReferenceID": "test/Slot", "Value": "#Slot"}]}],
    "children": [
        {"template": "ui/kit/button", "name": "Gate", "rect": {"position": [150, -200], "size": [260, 110]}},
        {"template": "ui/kit/button", "name": "Shop", "rect": {"position": [-150, -200], "size": [260, 110]}},
        {"template": "ui/kit/icon", "name": "Piece", "rect": {"position": [-200, 60], "size": [100, 100]},
         "components": [{"$type": "DraggedPiece"}], "set": {"#:Image": {"raycastTarget": true}}},
        {"template": "ui/kit/icon", "name": "Slot", "rect": {"position": [200, 60], "size": [100, 100]},
         "set": {"#:Image": {"raycastTarget": true}}}]})";

} // namespace

REGISTER_TYPE(LessonStep);
REGISTER_TYPE(Lesson);
REGISTER_TYPE(LessonController);
REGISTER_TYPE(LessonsManager);
REGISTER_TYPE(NoteAction);

void LessonStep::Describe(TypeBuilder<LessonStep>& type) {
    type.Base<ATutorialStep>();
    type.Field("Picture", &LessonStep::Picture_);
}

void LessonController::OnCreate() {
    ATutorialController::OnCreate();
    SignalOnStepEntered().AddListener(Bind<&LessonController::OnStepEntered>(this));
    // The button is switched on whatever state the template leaves it in, so that a test can press
    // it.
    SkipButton_->GetObject().SetActive(true);
    SkipButton_->OnClick().Add(Bind<&ATutorialController::Skip>(this));
}

// Flags are kept by SaveID, the same key that IsTutorialFlagCompleted looks up. Completing a flag
// twice or clearing one that isn't set changes nothing. The flag must not be null.
void LessonsManager::SetTutorialFlagCompleted(const Ref<TutorialFlag>& flag, bool completed) {
    if (completed)
        done.insert(flag->SaveID());
    else
        done.erase(flag->SaveID());
}

void NoteAction::Describe(TypeBuilder<NoteAction>& type) {
    type.Base<ATutorialAction>();
    type.Field("Letter", &NoteAction::Letter_);
}

TestTutorials::TestTutorials(TestGame& game) {
    // The notes are static and outlive a test, so they are emptied before the new one adds its
    // own.
    NoteAction::Notes.clear();
    for (const char* name : {"Gate", "Shop", "Piece", "Slot"})
        Assets::Define(std::string("test/") + name, R"({"$type": "TutorialStagelReference"})");
    Assets::Define("test/overlay", Overlay);
    Assets::Define("test/screen", Screen);
    Assets::Define("test/windows", R"({"$type": "WindowDefinitionsProvider"})");
    for (const char* flag : {"walk", "run"})
        Assets::Define(flag, R"({"$type": "TutorialFlag", "UniqueID": ")" + std::string(flag) + "\"}");
    // The translator lists the flags by ID, so they are defined before it is loaded.
    // GetAllTutorialFlags reads the translator's instance, which is why the global data comes
    // before the service.
    Assets::Define("test/flags", R"({"$type": "TutorialFlagsTranslator", "Definitions": ["walk", "run"]})");
    LoadGlobalData(game, {"test/windows", "test/flags"});

    // The screen is parented to the window manager's main UI, so the manager is loaded before the
    // screen is instantiated.
    windows = Instantiate(Assets::Load<WindowManager>("services/window-manager"));
    game.Finish(windows->Load({}));
    screen = Instantiate(Assets::Load<SceneObject>("test/screen"), Ref<Transform>(windows->MainUI()));
    service = game.Build(R"({"components": [{"$type": "LessonsManager", "TutorialTembrel": "test/overlay"}]})")
                  ->GetComponent<LessonsManager>();
    game.Finish(service->Load({}));
}

Ref<Lesson> TestTutorials::Define(const std::string& id, const std::string& steps, const std::string& keys) {
    // The keys land between "AnalyticsID" and "Steps", which is why they need a comma behind them.
    // With the ID "first" and no keys, the text is {"$type": "Lesson", "AnalyticsID": "first",
    // "Steps": [...]}, stored as "test/first".
    Assets::Define("test/" + id,
                   R"({"$type": "Lesson", "AnalyticsID": ")" + id + "\", " + keys + "\"Steps\": [" + steps + "]}");
    return Assets::Load<Lesson>("test/" + id);
}

Ref<SceneObject> TestTutorials::Find(std::string_view path) const {
    const auto under = [&](Transform& root) { return root.Find(path); };
    const Ref<ATutorialController>& overlay = service->TutorialInstance();
    // The overlay is searched first, so it wins when both have an object at that path. Without an
    // overlay instance only the screen is searched, and the result is null if that fails too.
    Ref<Transform> found = overlay ? under(overlay->GetTransform()) : nullptr;
    if (!found) found = under(screen->GetTransform());
    return found ? &found->GetObject() : nullptr;
}

} // namespace Qorv
