/*
 * Connects a button's click to a link from the asset. OnCreate adds the listener, and each click
 * then opens the link held at that moment.
 */
#include "framework/links/external/ExternalLinkButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/links/external/AExternalLink.h"

namespace Qorv {

REGISTER_TYPE(ExternalLinkButton);

void ExternalLinkButton::Describe(TypeBuilder<ExternalLinkButton>& type) {
    type.Base<Component>();
    type.Requires<Engine::Button>();
    type.Field("ExternalLinkDefinition", &ExternalLinkButton::ExternalLinkDefinition_).Required();
}

const Ref<Engine::Button>& ExternalLinkButton::Button() {
    // Looked up at the first call and kept, so Button() also works before OnCreate has run.
    if (!button_) button_ = GetComponent<Engine::Button>();
    return button_;
}

void ExternalLinkButton::OnCreate() {
    Button()->OnClick().Add(Bind<&ExternalLinkButton::OpenLink>(this));
}

void ExternalLinkButton::OpenLink() {
    ExternalLinkDefinition_->Open();
}

} // namespace Qorv
