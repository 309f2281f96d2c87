#pragma once
// Lets the player choose a public name. It checks length and words itself, proposes random names, and leaves the rest
// to the back-end. Opened from the leaderboards, it closes after a success.

#include "engine/tween/Tween.h"
#include "framework/online/backend/ZelResponse.h"
#include "framework/view/windows/WindowController.h"

namespace Engine {
class Button;
class InputField;
class Text;
} // namespace Engine

namespace Qorv {
class AMultiStateBehaviour;
class AToggleableBehaviour;
class AuthenticationManager;
class WordGenerator;
} // namespace Qorv

namespace Entities {

class BadWordFilter;

struct ChangeNameWindowContext {
    bool OpenedInLeaderboards = false;
};

class ChangeNameWindowController : public WindowController<ChangeNameWindowContext> {
public:
    enum class ChangeNameErrorState { None, Success, InvalidName, ProfaneName, NameNotAvailable, ServerError };

    static void Describe(TypeBuilder<ChangeNameWindowController>& type);

    // Also when the name was the player's already.
    Signal<>& ChangeCompletedSignal() { return changeCompletedSignal_; }
    Signal<>& ChangeFailedSignal() { return changeFailedSignal_; }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnTextChanged(const std::string& text);
    void OnConfirmClicked();
    Task<> RequestChange(std::string name);
    void Complete();
    void Fail(const ZelResponse<>& response);
    void OnRandomClicked();
    std::optional<std::string> DrawCleanName() const;
    void ShowState(ChangeNameErrorState state);

    Ref<InputField> InputField_;
    Ref<Button> ConfirmButton_, GenerateRandomButton_;
    Ref<WordGenerator> NameGenerator_;
    Ref<BadWordFilter> BadWordFilter_;
    Ref<AToggleableBehaviour> SendingRequestToggle_, OpenedInLeaderboardsToggle_;
    Ref<AMultiStateBehaviour> ResultState_;
    Ref<Text> ServerErrorText_;

    Ref<AuthenticationManager> authManager_;
    Tween typing_;
    Signal<> changeCompletedSignal_, changeFailedSignal_;
};

} // namespace Entities
