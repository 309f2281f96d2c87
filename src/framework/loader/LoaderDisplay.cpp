/*
 * Reads the loader controller late in each frame and copies what it finds to the widgets. OnCreate
 * prepares the slider and the toggle, takes the sorted item list once and remembers the status
 * text's own term, to which ShowWhatIsAwaited returns when no item keeps the player waiting. The
 * frame update relies on all of these.
 */
#include "framework/loader/LoaderDisplay.h"

#include "engine/base/Numbers.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Toggle.h"
#include "framework/loader/BaseLoaderController.h"

namespace Qorv {

REGISTER_TYPE(LoaderDisplay);

void LoaderDisplay::Describe(TypeBuilder<LoaderDisplay>& type) {
    type.Base<Component>();
    type.Field("LoaderController", &LoaderDisplay::LoaderController_).Required();
    type.Field("ProgressSlider", &LoaderDisplay::ProgressSlider_).Required();
    type.Field("LoadPercentageText", &LoaderDisplay::LoadPercentageText_);
    type.Field("StatusText", &LoaderDisplay::StatusText_);
    type.Field("LoadReportRoot", &LoaderDisplay::LoadReportRoot_);
    type.Field("LoadReportTextArea", &LoaderDisplay::LoadReportTextArea_);
    type.Field("LoadReportToggle", &LoaderDisplay::LoadReportToggle_);
    type.Field("FailureRoot", &LoaderDisplay::FailureRoot_);
    type.Field("FailureText", &LoaderDisplay::FailureText_);
}

void LoaderDisplay::OnCreate() {
    ProgressSlider_->MinValue(0);
    ProgressSlider_->MaxValue(1);
    ProgressSlider_->WholeNumbers(false);
    if (LoadReportToggle_) {
        LoadReportToggle_->OnValueChanged().Add(Bind<&LoaderDisplay::OnToggleValueChanged>(this));
        LoadReportToggle_->IsOn(EnableLoadReportByDefault);
    }
    // Also called directly, so that the report root gets its state without a toggle too; it is
    // then hidden.
    OnToggleValueChanged(LoadReportToggle_ && LoadReportToggle_->IsOn());
    loadItems_ = LoaderController_->Setup()->GetValidLoadItemsSorted();
    if (StatusText_) usualStatusTerm_ = StatusText_->StringReference().GetTerm().value_or("");
}

void LoaderDisplay::OnLateFrame() {
    ShowProgress();
    if (StatusText_) ShowWhatIsAwaited();
    // With a toggle that is off, the lines aren't built at all.
    if (LoadReportTextArea_ && (!LoadReportToggle_ || LoadReportToggle_->IsOn())) ShowReport();
    if (const auto& failure = LoaderController_->Failure()) ShowFailure(*failure);
}

void LoaderDisplay::ShowProgress() {
    const float progress = Math::Clamp01(LoaderController_->GetLoadingProgress());
    ProgressSlider_->Value(progress);
    // A half goes to the even number: 0.125 is 12.5 percent and shows as 12%.
    if (LoadPercentageText_) LoadPercentageText_->Content(Format("{0}%", Numbers::RoundToInt(progress * 100)));
}

void LoaderDisplay::ShowWhatIsAwaited() {
    constexpr double PatientSeconds = 2;
    const auto found = std::ranges::find_if(loadItems_, [](const Ref<ALoadItemDefinition>& item) {
        return item->CurrentState() == LoadItemState::Loading && !item->WaitingTerm().empty();
    });
    const Ref<ALoadItemDefinition> item = found != loadItems_.end() ? *found : nullptr;
    // The exchange stores the new item and returns the old one, so the clock restarts only on a
    // change. If the wait passes from one item to another after 1.5 seconds, the second gets its
    // full 2 seconds before its term shows.
    if (std::exchange(awaitedItem_, item) != item) awaitedSince_ = Time::UnscaledNow();

    // Unscaled time keeps counting when the game's time is slowed or stopped.
    const bool takesLong = item && Time::UnscaledNow() - awaitedSince_ >= PatientSeconds;
    const std::string& term = takesLong ? item->WaitingTerm() : usualStatusTerm_;
    // Sets the term only when it differs, as this runs in each frame.
    if (StatusText_->StringReference().GetTerm() != term) StatusText_->SetTerm(term);
}

void LoaderDisplay::ShowReport() {
    std::vector<std::string> lines;
    for (const Ref<ALoadItemDefinition>& item : loadItems_)
        lines.push_back(item->GetLoadingDetail());
    LoadReportTextArea_->Content(Strings::Join("\n", lines));
}

// Runs in each frame while the controller has a failure. Nothing here hides the message again.
void LoaderDisplay::ShowFailure(const std::string& failure) {
    if (FailureRoot_) FailureRoot_->SetActive(true);
    if (FailureText_) FailureText_->Content(failure);
}

void LoaderDisplay::OnToggleValueChanged(bool state) {
    if (LoadReportRoot_) LoadReportRoot_->SetActive(state);
}

void LoaderDisplay::OnDestroy() {
    // The binding is made anew, so it must name the same method and object as the one added in
    // OnCreate.
    if (LoadReportToggle_) LoadReportToggle_->OnValueChanged().Remove(Bind<&LoaderDisplay::OnToggleValueChanged>(this));
}

} // namespace Qorv
