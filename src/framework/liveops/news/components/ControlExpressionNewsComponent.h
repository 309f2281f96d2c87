/*
 * Holds the expression, its two button texts and the signal of success. Displays ask for the text
 * and for whether to close, and call InvokeAction on a click.
 */
#pragma once
// Gives a news item a button that carries out a control expression, such as "OpenWindow*settings".

#include "framework/liveops/news/components/ANewsComponent.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Qorv {

class ControlExpressionNewsComponent : public ANewsComponent, public virtual INewsComponentWithDirectAction {
public:
    static void Describe(TypeBuilder<ControlExpressionNewsComponent>& type);

    ControlExpressionNewsComponent() = default;
    // Sets the plain text and leaves the localized one at its default.
    ControlExpressionNewsComponent(std::string controlExpression, std::string buttonText)
        : ButtonTextPlain_(std::move(buttonText)), ControlExpression_(std::move(controlExpression)) {}

    Signal<>& OnActionInvoked() override { return onActionInvoked_; }
    bool InvokeAction(const NewsInstance& ownerNewsInstance) override;
    // Runs nothing, so it may be asked before or after InvokeAction.
    bool ShouldCloseWindowOnInvoke() const;
    std::string GetControlExpressionButtonText() const;

private:
    std::string ButtonTextPlain_;
    OrmunLocalizedString ButtonText_;
    std::string ControlExpression_;
    Signal<> onActionInvoked_;
};

} // namespace Qorv
