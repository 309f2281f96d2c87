/*
 * Fits objects to the current platform and leads taps out to web pages. The disabler and the
 * website button both ask PlatformUtils for the platform, then pick the flag or address that
 * belongs to it. A tap on a text goes through LinkAt to the listeners, and from there either to
 * the browser or to HandleLinkClick. The button and the links share OpenPage.
 */
#include "framework/utils/platform/PlatformComponents.h"

#include "engine/base/Logger.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/utils/platform/PlatformUtils.h"

namespace Qorv {
namespace {

void OpenPage(const std::string& address) {
    Device::OpenLink(address.starts_with("www.") ? "https://" + address : address);
}

bool IsWebAddress(std::string_view link) {
    return link.starts_with("www.") || link.starts_with("http://") || link.starts_with("https://");
}

} // namespace

REGISTER_TYPE(PlatformObjectDisabler);
void PlatformObjectDisabler::Describe(TypeBuilder<PlatformObjectDisabler>& type) {
    type.Base<Component>();
    type.Field("DisableInIos", &PlatformObjectDisabler::DisableInIos_);
    type.Field("DisableInAndroid", &PlatformObjectDisabler::DisableInAndroid_);
    type.Field("DisableInWebGL", &PlatformObjectDisabler::DisableInWebGL_);
    type.Field("DisableInRelease", &PlatformObjectDisabler::DisableInRelease_);
}

// The release flag overrules the platform flags. A platform without a case, such as a desktop,
// leaves the object active.
bool PlatformObjectDisabler::IsDisabledOnCurrentPlatform() const {
    if (DisableInRelease_) return true;
    switch (PlatformUtils::GetCurrentBuildTarget()) {
    case PlatformKind::Android: return DisableInAndroid_;
    case PlatformKind::Ios: return DisableInIos_;
    case PlatformKind::Web: return DisableInWebGL_;
    default: return false;
    }
}

REGISTER_TYPE(OpenWebsiteButton);
void OpenWebsiteButton::Describe(TypeBuilder<OpenWebsiteButton>& type) {
    type.Base<Component>();
    type.Requires<Button>();
    type.Field("AndroidURL", &OpenWebsiteButton::AndroidURL_);
    type.Field("IosURL", &OpenWebsiteButton::IosURL_);
    type.Field("StandaloneURL", &OpenWebsiteButton::StandaloneURL_);
}

// The web has no case of its own here, so it shares StandaloneURL_ with the desktop.
const std::string& OpenWebsiteButton::GetURL() const {
    switch (PlatformUtils::GetCurrentBuildTarget()) {
    case PlatformKind::Android: return AndroidURL_;
    case PlatformKind::Ios: return IosURL_;
    default: return StandaloneURL_;
    }
}

void OpenWebsiteButton::OnCreate() {
    button_ = GetComponent<Button>();
    button_->OnClick().Add(Bind<&OpenWebsiteButton::OpenWebsite>(this));
}

// Remove gets the same method and object as Add did in OnCreate, so that the button doesn't call a
// destroyed component.
void OpenWebsiteButton::OnDestroy() {
    if (button_) button_->OnClick().Remove(Bind<&OpenWebsiteButton::OpenWebsite>(this));
}

void OpenWebsiteButton::OpenWebsite() {
    if (!GetURL().empty()) OpenPage(GetURL());
}

REGISTER_TYPE(VextraLinkAction);
void VextraLinkAction::Describe(TypeBuilder<VextraLinkAction>& type) {
    type.Base<Component>();
    type.Field("OpenUrlInBrowser", &VextraLinkAction::OpenUrlInBrowser_);
}

void VextraLinkAction::OnPointerClick(PointerEvent& event) {
    const auto link = LinkAt(event.position);
    if (!link) return;
    onLinkClickedEvent_.Dispatch(*link);
    // With OpenUrlInBrowser_ off, web addresses go to HandleLinkClick too.
    if (OpenUrlInBrowser_ && IsWebAddress(*link)) return OpenPage(*link);
    HandleLinkClick(*link);
}

// Gives nothing without a Text or a canvas, which OnPointerClick treats like a tap beside the
// links.
std::optional<std::string> VextraLinkAction::LinkAt(Vector2 screenPoint) const {
    const auto text = GetComponent<Text>();
    const auto canvas = text ? text->GetCanvas() : nullptr;
    if (!canvas) return std::nullopt;
    // An overlay canvas is laid out in screen space, so the point needs no camera to be matched
    // against the text.
    const auto camera = canvas->Mode() == CanvasMode::Overlay ? nullptr : canvas->WorldCamera();
    return text->LinkAt(screenPoint, camera ? &*camera : nullptr);
}

void VextraLinkAction::HandleLinkClick(const std::string& link) {
    Logger::Info("Custom link handling for: " + link);
}

} // namespace Qorv
