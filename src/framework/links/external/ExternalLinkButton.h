/*
 * Holds the link to open and the button that opens it. The link can come from the asset or from
 * the setter, and may be exchanged at any time, since it is read only at the click.
 */
#pragma once
// Makes the button on its object open an external link.

#include "engine/Engine.h"

namespace Engine {
class Button;
}

namespace Qorv {

class AExternalLink;

class ExternalLinkButton : public Component {
public:
    static void Describe(TypeBuilder<ExternalLinkButton>& type);

    const Ref<AExternalLink>& ExternalLinkDefinition() const { return ExternalLinkDefinition_; }
    void ExternalLinkDefinition(Ref<AExternalLink> link) { ExternalLinkDefinition_ = std::move(link); }
    const Ref<Engine::Button>& Button();

protected:
    void OnCreate() override;

private:
    void OpenLink();

    Ref<AExternalLink> ExternalLinkDefinition_;
    // Empty until Button() is first called, so use that instead of the field.
    Ref<Engine::Button> button_;
};

} // namespace Qorv
