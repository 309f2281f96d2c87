/*
 * Pairs each action with a handler, which names the action type to its base and supplies the
 * prefix. An action holds nothing but its ID or address as text and does its lookups in
 * InvokeAction, so it can be created before the services it needs exist.
 */
#pragma once
// The control expressions that the framework brings: "OpenScreen*ID", "OpenWindow*ID" and "OpenWebLink*address".

#include "framework/data/logic/AControlExpressionsHandler.h"

namespace Qorv {

class ScreenDefinition;

// Closes all windows first.
class OpenScreenControlExpressionAction : public AControlExpressionAction {
public:
    // Takes the text by value and moves it in, so the action owns its copy and can outlive the
    // expression it came from.
    explicit OpenScreenControlExpressionAction(std::string screenId) : screenId_(std::move(screenId)) {}

    // False if the ID is unknown or a manager is missing; the windows then stay open.
    bool InvokeAction() override;
    bool ShouldCloseWindowOnInvoke() const override { return true; }

private:
    std::string screenId_;
};

class OpenScreenControlExpressionsHandler : public AArgumentExpressionsHandler<OpenScreenControlExpressionAction> {
public:
    std::string ExpressionPrefix() const override { return "OpenScreen"; }
    std::string CreateExpression(const ScreenDefinition& screen) const;
};

class OpenWindowControlExpressionAction : public AControlExpressionAction {
public:
    explicit OpenWindowControlExpressionAction(std::string windowID) : windowDefinitionID_(std::move(windowID)) {}

    // False if there is no window manager or it doesn't know the ID.
    bool InvokeAction() override;
    bool ShouldCloseWindowOnInvoke() const override { return true; }

private:
    std::string windowDefinitionID_;
};

class OpenWindowControlExpressionsHandler : public AArgumentExpressionsHandler<OpenWindowControlExpressionAction> {
public:
    std::string ExpressionPrefix() const override { return "OpenWindow"; }
};

// Counts as carried out whether or not the device opens the link.
class OpenWebLinkControlExpressionAction : public AControlExpressionAction {
public:
    explicit OpenWebLinkControlExpressionAction(std::string webLink) : webLink_(std::move(webLink)) {}

    bool InvokeAction() override;
    // Unlike the other two, a link leaves the game where it is, so the window may stay.
    bool ShouldCloseWindowOnInvoke() const override { return false; }

private:
    std::string webLink_;
};

// Checks only the form: a scheme, a colon, and a rest that is more than slashes and properly
// escaped. It doesn't limit which schemes are allowed.
bool IsWellFormedAbsoluteUri(std::string_view uri);

// Takes only a well-formed absolute address.
class OpenWebLinkControlExpressionsHandler : public AArgumentExpressionsHandler<OpenWebLinkControlExpressionAction> {
public:
    std::string ExpressionPrefix() const override { return "OpenWebLink"; }
    bool CanHandleExpressions(std::string_view expression) const override;
};

} // namespace Qorv
