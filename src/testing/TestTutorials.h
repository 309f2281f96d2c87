#pragma once
// The smallest tutorials that a game could have, over a screen with a button "Gate", another "Shop", and a "Piece" that
// can be dragged to a "Slot". Steps find those four through the assets "test/Gate" and so on. There are the flags
// "walk" and "run".
//
//   TestTutorials tutorials(game);
//   tutorials.service->TryStartTutorial(tutorials.Define("first", R"({"StepType": "None"})"));

#include "framework/tutorials/ATutorialController.h"
#include "framework/tutorials/ATutorialsManager.h"
#include "framework/tutorials/TutorialFlag.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/TestGame.h"

#include <set>

namespace Qorv {

class LessonStep : public ATutorialStep {
public:
    static void Describe(TypeBuilder<LessonStep>& type);

    bool TryToGetBubbleSprite(Ref<Sprite>& sprite) const override { return bool(sprite = Picture_); }

private:
    Ref<Sprite> Picture_;
};

class Lesson : public ATutorialStepListOf<LessonStep> {};

class LessonController : public ATutorialControllerOf<Lesson, LessonStep> {
protected:
    void OnCreate() override;

private:
    void OnStepEntered(const Ref<ATutorialStep>& step, int) { ShowBubble(step); }
};

class LessonsManager : public ATutorialsManager {
public:
    bool IsTutorialFlagCompleted(const Ref<TutorialFlag>& flag) const override { return done.contains(flag->SaveID()); }
    void SetTutorialFlagCompleted(const Ref<TutorialFlag>& flag, bool completed) override;
    std::vector<Ref<TutorialFlag>> GetAllTutorialFlags() const override {
        return TutorialFlagsTranslator::Instance()->Definitions();
    }

    std::set<std::string> done;
};

// Writes down its letter. Note("a") is one in a file.
class NoteAction : public ATutorialAction {
public:
    static void Describe(TypeBuilder<NoteAction>& type);

    void Execute() override { Notes += Letter_; }

    static inline std::string Notes;

private:
    std::string Letter_;
};

inline std::string Note(const std::string& letter) {
    return R"({"$type": "NoteAction", "Letter": ")" + letter + "\"}";
}

class TestTutorials {
public:
    explicit TestTutorials(TestGame& game);

    // The steps are JSON objects with commas between them, and the keys members of the list, each with a comma behind.
    static Ref<Lesson> Define(const std::string& id, const std::string& steps, const std::string& keys = "");
    // On the overlay, or else on the screen.
    Ref<SceneObject> Find(std::string_view path) const;

    Ref<WindowManager> windows;
    Ref<SceneObject> screen;
    Ref<LessonsManager> service;
};

} // namespace Qorv
