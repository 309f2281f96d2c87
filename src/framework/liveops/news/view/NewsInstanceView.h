#pragma once
// Shows one news item, in the list or in its window: texts, picture or film, countdown and components. Whatever a
// template leaves out is passed over.

#include "framework/liveops/news/NewsInstance.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class TextBlock;
class VideoPlayer;
} // namespace Engine

namespace Qorv {

class ANewsComponentDisplay;
class AToggleableBehaviour;
class DynamicSpriteDisplay;
class NewsTimerInfoView;

class NewsInstanceView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<NewsInstanceView>& type);

    // May be called again at each change: a film under way goes on.
    virtual void SetNewsInstance(const Ref<NewsInstance>& newsInstance);

protected:
    void OnCreate() override;

private:
    void ShowVideo(const NewsInstance& newsInstance);
    void OnVideoStarted();
    void ShowComponents(const Ref<NewsInstance>& newsInstance);

    Ref<DynamicSpriteDisplay> MainImageDisplay_;
    bool ShowVideoIfPossible_ = false;
    Ref<VideoPlayer> VideoPlayer_;
    Ref<AToggleableBehaviour> IsVideoNewsToggle_; // On while there is a moving picture.
    Ref<AToggleableBehaviour> IsNewToggle_;
    Ref<TextBlock> Title_;
    Ref<TextBlock> ShortDescription_;
    Ref<TextBlock> Description_;
    Ref<NewsTimerInfoView> TimerView_;
    std::vector<Ref<ANewsComponentDisplay>> Displays_;
};

} // namespace Qorv
