#pragma once
// Shows on the loading screen how far the loader controller has come, what it waits for or why it has stopped, and on
// request a report with one line for each load item. All but the controller and the slider is optional.

#include "engine/Engine.h"

namespace Engine {
class Slider;
class Text;
class TextBinder;
class Toggle;
} // namespace Engine

namespace Qorv {

class ALoadItemDefinition;
class BaseLoaderController;

class LoaderDisplay : public Component {
public:
    static void Describe(TypeBuilder<LoaderDisplay>& type);

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    static constexpr bool EnableLoadReportByDefault = false;

    // Late, to show what the loader has done in this very frame.
    void OnLateFrame() override;
    void ShowProgress();
    void ShowWhatIsAwaited();
    void ShowReport();
    void ShowFailure(const std::string& failure);
    void OnToggleValueChanged(bool state);

    Ref<BaseLoaderController> LoaderController_;
    Ref<Slider> ProgressSlider_;
    Ref<Text> LoadPercentageText_;
    Ref<TextBinder> StatusText_;
    Ref<SceneObject> LoadReportRoot_;
    Ref<Text> LoadReportTextArea_;
    Ref<Toggle> LoadReportToggle_;
    Ref<SceneObject> FailureRoot_;
    Ref<Text> FailureText_;

    std::vector<Ref<ALoadItemDefinition>> loadItems_;
    std::string usualStatusTerm_;
    Ref<ALoadItemDefinition> awaitedItem_;
    double awaitedSince_ = 0;
};

} // namespace Qorv
