/*
 * Carries out the expressions that open a screen, a window or a web link. Screens and windows are
 * looked up by ID only when the action is invoked, and a failed lookup returns false before
 * anything has changed. Web links are checked earlier, when the handler is asked whether it can
 * take the expression.
 */
#include "framework/view/ControlExpressionsHandlers.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

bool IsScheme(std::string_view text) {
    // Takes an unsigned byte because std::isalnum is undefined for negative values, which a plain
    // char may have.
    const auto isAllowed = [](unsigned char byte) {
        return std::isalnum(byte) || byte == '+' || byte == '-' || byte == '.';
    };
    return !text.empty() && std::isalpha(static_cast<unsigned char>(text[0])) && std::ranges::all_of(text, isAllowed);
}

bool IsEscapedProperly(std::string_view text) {
    constexpr std::string_view Forbidden = R"("<>\^`{|})";
    const auto isHexAt = [&](std::size_t at) {
        return at < text.size() && std::isxdigit(static_cast<unsigned char>(text[at]));
    };
    for (std::size_t at = 0; at < text.size(); ++at) {
        const auto byte = static_cast<unsigned char>(text[at]);
        if (byte == ' ' || std::iscntrl(byte) || Forbidden.find(text[at]) != Forbidden.npos) return false;
        // A percent sign must begin an escape: "%2F" passes, "%2" at the end doesn't. The lambda
        // checks the bounds, so looking past the end is harmless.
        if (byte == '%' && !(isHexAt(at + 1) && isHexAt(at + 2))) return false;
    }
    return true;
}

} // namespace

bool IsWellFormedAbsoluteUri(std::string_view uri) {
    const std::size_t colon = uri.find(':');
    if (colon == uri.npos) return false;
    const std::string_view rest = uri.substr(colon + 1);
    return IsScheme(uri.substr(0, colon)) && rest.find_first_not_of('/') != rest.npos && IsEscapedProperly(rest);
}

REGISTER_TYPE(OpenScreenControlExpressionsHandler);
REGISTER_TYPE(OpenWindowControlExpressionsHandler);
REGISTER_TYPE(OpenWebLinkControlExpressionsHandler);

bool OpenScreenControlExpressionAction::InvokeAction() {
    const auto definitions = ScreenDefinitionsProvider::Instance();
    Ref<ScreenDefinition> screen;
    Ref<ScreenManager> screens;
    Ref<WindowManager> windows;
    if (!definitions || !definitions->TryGetDefinition(screenId_, screen)) return false;
    if (!AGame::TryGetServices(screens, windows)) return false;
    // Comes after all the lookups, so that an unknown screen or a missing service leaves the open
    // windows as they are.
    windows->CloseAllWindows();
    screens->ChangeScreen(screen);
    return true;
}

// Uses the handler's own prefix and the shared separator, so a screen with the ID "map" gives
// "OpenScreen*map".
std::string OpenScreenControlExpressionsHandler::CreateExpression(const ScreenDefinition& screen) const {
    return ExpressionPrefix().append(ExpressionSeparator).append(screen.ID());
}

bool OpenWindowControlExpressionAction::InvokeAction() {
    const auto windows = AGame::Service<WindowManager>();
    Ref<WindowDefinition> window;
    if (!windows || !windows->TryGetWindowDefinitionFromID(windowDefinitionID_, window)) return false;
    windows->OpenWindowOnRoot(window);
    return true;
}

bool OpenWebLinkControlExpressionAction::InvokeAction() {
    Device::OpenLink(webLink_);
    return true;
}

bool OpenWebLinkControlExpressionsHandler::CanHandleExpressions(std::string_view expression) const {
    // An expression without an argument turns into an empty address, which has no colon and is
    // refused.
    return IsWellFormedAbsoluteUri(ArgumentOf(expression).value_or(""));
}

} // namespace Qorv
