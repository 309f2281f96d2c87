#pragma once
// The season components that any feature can use.

#include "framework/liveops/seasons/modules/TitleSeasonModule.h"
#include "framework/liveops/seasons/view/ASeasonModuleComponent.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {

class AMultiStateBehaviour;
class SimpleTimerView;

// Applies the state of the season's name, such as "InProgress".
class StateSeasonComponent : public ASeasonComponent {
public:
    static void Describe(TypeBuilder<StateSeasonComponent>& type);

protected:
    void Refresh() override;

private:
    Ref<AMultiStateBehaviour> State_;
};

// Counts down to the season's next change of state.
class TimerSeasonComponent : public ASeasonComponent {
public:
    static void Describe(TypeBuilder<TimerSeasonComponent>& type);

protected:
    void Refresh() override;

private:
    Ref<SimpleTimerView> Timer_;
};

class TitleSeasonComponent : public ASeasonModuleComponent<TitleSeasonModule> {
public:
    static void Describe(TypeBuilder<TitleSeasonComponent>& type);

protected:
    void Refresh() override;

private:
    Ref<TextBinder> TitleText_;
    Ref<TextBinder> DescriptionText_;
};

// Switches its toggle off for a season that lacks the module, and never on.
class ToggleUniqueModuleComponent : public AUniqueSeasonModuleComponent<UniqueSeasonModule> {
protected:
    void Refresh() override {}
};

} // namespace Qorv
