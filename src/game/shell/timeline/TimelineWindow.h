#pragma once
// Shows where the player stands in their timeline. After an evolution or a travel, its context asks it to reveal the
// new age.

#include "framework/view/windows/BaseWindowController.h"

namespace Engine {
class Text;
}

namespace Entities {

class TimelineScrollerController;

class TimelineWindow : public BaseWindowController {
public:
    enum class TimelineWindowContextType { Default, NewAge, NewTimeline };

    static void Describe(TypeBuilder<TimelineWindow>& type);

protected:
    void PrepareToOpenWindow(const Any& context) override;

private:
    Ref<Text> TimelineTitle_, TimelineNumber_;
    Ref<TimelineScrollerController> TimelineScrollerController_;

    TimelineWindowContextType context_ = TimelineWindowContextType::Default;
};

} // namespace Entities
