/*
 * Turns the position reported by a scroll view into two marks that are switched on or off. It
 * listens from its creation on, and the marks change only when the view reports a new position.
 */
#include "game/common/views/ScrollVisualizationDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/ScrollView.h"

namespace Entities {

REGISTER_TYPE(ScrollVisualizationDisplay);

void ScrollVisualizationDisplay::Describe(TypeBuilder<ScrollVisualizationDisplay>& type) {
    type.Base<Component>();
    type.Field("ScrollRect", &ScrollVisualizationDisplay::ScrollRect_).Required();
    type.Field("BeginningScrollIndicator", &ScrollVisualizationDisplay::BeginningScrollIndicator_);
    type.Field("EndScrollIndicator", &ScrollVisualizationDisplay::EndScrollIndicator_);
}

void ScrollVisualizationDisplay::OnCreate() {
    ScrollRect_->OnValueChanged().Add(Bind<&ScrollVisualizationDisplay::OnScroll>(this));
}

void ScrollVisualizationDisplay::OnScroll(Vector2 position) {
    const Axis axis = ScrollRect_->Vertical() ? AxisY : AxisX;
    // Position 1 is the beginning and 0 the end, with a margin of 0.05 at either side. Content of
    // 500 in a viewport of 100 shows both marks at 0.5 and only the end mark at 1; content of 80
    // fits and shows none.
    const bool fits = ScrollRect_->Content()->Size()[axis] <= ScrollRect_->Viewport()->Size()[axis];
    if (BeginningScrollIndicator_) BeginningScrollIndicator_->SetActive(!fits && position[axis] <= 0.95f);
    if (EndScrollIndicator_) EndScrollIndicator_->SetActive(!fits && position[axis] > 0.05f);
}

} // namespace Entities
