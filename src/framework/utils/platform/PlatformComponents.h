#pragma once
// Components through which a template differs between platforms, or leads out of the game to a web page.

#include "engine/Engine.h"
#include "engine/events/PointerEvent.h"

namespace Engine {
class Button;
}

namespace Qorv {

// Keeps its object inactive where it isn't wanted. Every build counts as a release, so that we see what players see.
class PlatformObjectDisabler : public Component {
public:
    static void Describe(TypeBuilder<PlatformObjectDisabler>& type);

    bool IsDisabledOnCurrentPlatform() const;

protected:
    void OnEnable() override { GetObject().SetActive(!IsDisabledOnCurrentPlatform()); }
    void OnStart() override { OnEnable(); }

private:
    bool DisableInIos_ = false;
    bool DisableInAndroid_ = false;
    bool DisableInWebGL_ = false;
    bool DisableInRelease_ = false;
};

// Makes the button on its object open the platform's page, if it has one.
class OpenWebsiteButton : public Component {
public:
    static void Describe(TypeBuilder<OpenWebsiteButton>& type);

    const std::string& GetURL() const;

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OpenWebsite();

    std::string AndroidURL_;
    std::string IosURL_;
    std::string StandaloneURL_;
    Ref<Button> button_;
};

// Makes the <link=…> tags of the text on its object answer to a tap.
class VextraLinkAction : public Component, public virtual IPointerClickHandler {
public:
    using LinkAction = Signal<std::string>;

    static void Describe(TypeBuilder<VextraLinkAction>& type);

    // With the ID of every link that is tapped, before it is followed.
    LinkAction& OnLinkClickedEvent() { return onLinkClickedEvent_; }

    void OnPointerClick(PointerEvent& event) override;

protected:
    // For the links that aren't opened in the browser.
    virtual void HandleLinkClick(const std::string& link);

private:
    std::optional<std::string> LinkAt(Vector2 screenPoint) const;

    bool OpenUrlInBrowser_ = true;
    LinkAction onLinkClickedEvent_;
};

} // namespace Qorv
