/*
 * Looks up the saved control expression by its text and runs the action found. A successful run is
 * first recorded with the NewsManager and then announced to listeners. The expression is looked up
 * anew at each call, so nothing about the action is kept between asking whether it closes the
 * window and running it.
 */
#include "framework/liveops/news/components/ControlExpressionNewsComponent.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ControlExpressionsManager.h"
#include "framework/liveops/news/NewsManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE_AS("ControlExprNewsComp", ControlExpressionNewsComponent);

void ControlExpressionNewsComponent::Describe(TypeBuilder<ControlExpressionNewsComponent>& type) {
    using Self = ControlExpressionNewsComponent;
    type.Base<ANewsComponent>();
    type.Implements<INewsComponentWithDirectAction>();
    type.Implements<INewsComponentWithAction>();
    type.Field("ButtonTextPlain", &Self::ButtonTextPlain_).Saved("title");
    type.Field("ButtonText", &Self::ButtonText_).Saved("titleLoc");
    type.Field("ControlExpression", &Self::ControlExpression_).Saved();
}

bool ControlExpressionNewsComponent::InvokeAction(const NewsInstance& ownerNewsInstance) {
    Ref<NewsManager> news;
    Ref<ControlExpressionsManager> expressions;
    // Both services are needed before anything runs, so an action can't succeed and then go
    // unrecorded for want of the NewsManager.
    if (!AGame::TryGetServices(news, expressions)) return false;

    Ref<AControlExpressionAction> action;
    if (!expressions->TryGetExpressionAction(ControlExpression_, action)) {
        Debug::LogErrorFormat("{0}Invalid control expression \"{1}\"", Log::I(this), ControlExpression_);
        return false;
    }
    // An action that reports failure is neither recorded nor announced, and the caller learns of
    // it through false.
    if (!action->InvokeAction()) return false;
    news->RecordNewsActionCompleted(ownerNewsInstance.ID());
    onActionInvoked_.Dispatch();
    return true;
}

// Without the service, or with an expression that isn't found, the answer is false and the window
// stays open.
bool ControlExpressionNewsComponent::ShouldCloseWindowOnInvoke() const {
    const auto expressions = AGame::Service<ControlExpressionsManager>();
    Ref<AControlExpressionAction> action;
    return expressions && expressions->TryGetExpressionAction(ControlExpression_, action) &&
           action->ShouldCloseWindowOnInvoke();
}

std::string ControlExpressionNewsComponent::GetControlExpressionButtonText() const {
    return NewsTextConfig::Resolve(ButtonText_, ButtonTextPlain_);
}

} // namespace Qorv
