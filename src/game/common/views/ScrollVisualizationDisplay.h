#pragma once
// Shows a mark at each end of a scroll view beyond which there is more to see.

#include "engine/Engine.h"

namespace Engine {
class ScrollView;
}

namespace Entities {

class ScrollVisualizationDisplay : public Component {
public:
    static void Describe(TypeBuilder<ScrollVisualizationDisplay>& type);

protected:
    void OnCreate() override;

private:
    void OnScroll(Vector2 position);

    Ref<ScrollView> ScrollRect_;
    Ref<SceneObject> BeginningScrollIndicator_; // At the top, or at the right.
    Ref<SceneObject> EndScrollIndicator_;
};

} // namespace Entities
