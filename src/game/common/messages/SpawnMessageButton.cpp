/*
 * Hooks a handler to the button once, at creation. Each click then looks up the messages service
 * and picks the big or the small message by ShowDescription_.
 */
#include "game/common/messages/SpawnMessageButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "game/common/messages/MessagesManager.h"

namespace Entities {

REGISTER_TYPE(SpawnMessageButton);

void SpawnMessageButton::Describe(TypeBuilder<SpawnMessageButton>& type) {
    type.Base<Component>();
    type.Field("Title", &SpawnMessageButton::Title_);
    type.Field("Description", &SpawnMessageButton::Description_);
    type.Field("ShowDescription", &SpawnMessageButton::ShowDescription_);
    type.Field("Button", &SpawnMessageButton::Button_).Required();
}

void SpawnMessageButton::OnCreate() {
    Button_->OnClick().Add(Bind<&SpawnMessageButton::OnClicked>(this));
}

void SpawnMessageButton::OnClicked() {
    const Ref<MessagesManager> messages = AGame::Service<MessagesManager>();
    // The service is looked up at every click and not kept, so a click after it has gone simply
    // does nothing.
    if (!messages) return;
    if (ShowDescription_)
        messages->SpawnHintMessageBig(Title_, Description_, Color::White());
    else
        messages->SpawnHintPopupMessage(Title_, Color::White(), &Button_->GetTransform());
}

} // namespace Entities
