#pragma once
// A news item while the game runs: its picture, its components and its countdown. The NewsManager makes it at start-up
// and remembers whether the player has opened it.

#include "framework/data/values/UTimeSpan.h"
#include "framework/liveops/news/NewsEntry.h"
#include "framework/liveops/news/components/ANewsComponent.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/ui/sprites/DynamicSprites.h"

namespace Qorv {

// What its countdown leads to.
enum class NewsTimeInfoType { None, StartsIn, EndsIn, Ended };

class NewsInstance : public Object {
public:
    using ComponentList = std::vector<Ref<ANewsComponent>>;

    NewsInstance(Ref<NewsEntry> entry, Ref<IDynamicSpriteAssetController> mainGraphic, ComponentList components);

    const std::string& ID() const { return entry_->ID; }
    std::string GetTitle() const { return entry_->TextConfig.GetTitle(); }
    std::string GetTextContent() const { return entry_->TextConfig.GetDesc(); }
    std::string GetShortTextContent() const { return entry_->TextConfig.GetShortTextDesc(); }
    const Ref<IDynamicSpriteAssetController>& MainGraphic() const { return mainGraphic_; }
    const std::string& VideoUrl() const { return entry_->VideoUrl; }

    bool IsDirectAction() const { return entry_->IsDirectAction; }
    bool IsPopup() const { return entry_->IsPopup; }
    bool IsFrontrunner() const { return entry_->IsFrontrunner; }
    bool IsOnlyForDevelopers() const { return entry_->OnlyForDevs; }
    bool IsVideoNews() const { return !VideoUrl().empty(); }
    float Priority() const { return priority_; }
    void Priority(float priority) { priority_ = priority; }
    // All rank alike: the list of news has an order of its own.
    int CompareTo(const Ref<NewsInstance>& other) const { return 0; }

    bool ShouldBeDisplayed() const;
    // An item that is due for a reminder counts as unopened again.
    bool HasBeenOpened() const;

    const ComponentList& Components() const { return components_; }
    // The first of that type.
    template <class T> bool TryGetComponentOfType(Ref<T>& component) const {
        for (const Ref<ANewsComponent>& each : components_)
            if ((component = each.template As<T>())) return true;
        return false;
    }
    Signal<>& ActionInvoked() { return actionInvoked_; }

    bool HasTimerInfo() const { return Times().HasLimitedDuration(); }
    NewsTimeInfoType GetTimerInfoType() const;
    // Until the next change; zero if there is none.
    UTimeSpan GetTimeToShow() const;
    bool TryGetTimerHandler(Ref<TimerHandler>& handler) const { return bool(handler = timerHandler_); }
    Signal<>& OnTimerChanged() { return onTimerChanged_; }

    // In UTC. An item without such a period gives all of time, and false.
    bool TryGetDisplayInterval(DateTime& start, DateTime& end) const;
    bool TryGetIntervalOfLimitedDuration(DateTime& start, DateTime& end) const;

private:
    const NewsTimeConfig& Times() const { return entry_->TimeConfig; }
    void InitializeComponents();
    void StartCountdown();
    void UpdateTimer();
    void OnTimerState(TimerState state);

    Ref<NewsEntry> entry_;
    Ref<IDynamicSpriteAssetController> mainGraphic_;
    ComponentList components_;
    float priority_;
    Ref<TimerHandler> timerHandler_; // Only with a limited duration.
    Signal<> actionInvoked_;
    Signal<> onTimerChanged_;
};

} // namespace Qorv
