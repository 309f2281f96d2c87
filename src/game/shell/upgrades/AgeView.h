#pragma once
// Says in which timeline and age the player stands. Both labels are optional.

#include "framework/viewtree/AViewBehaviour.h"

namespace Engine {
class LocalizedString;
class Text;
} // namespace Engine

namespace Entities {

class AgeView : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AgeView>& type);

    void SetTimeline(int number);
    void SetAge(const LocalizedString& title);

private:
    Ref<Text> AgeTitleText_, TimelineNumberText_;
};

} // namespace Entities
