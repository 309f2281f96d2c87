/*
 * Wraps two ready strings in a definition made for that one call and hands it to the base
 * manager's ShowBubble. The definition also carries the bubble template from the described field,
 * so the caller never names one.
 */
#include "game/common/bubbles/InfoBubbleManagerExtended.h"

#include "engine/reflection/Describe.h"
#include "game/common/bubbles/UniversalInfoBubble.h"

namespace Entities {

REGISTER_TYPE(InfoBubbleManagerExtended);

void InfoBubbleManagerExtended::Describe(TypeBuilder<InfoBubbleManagerExtended>& type) {
    type.Base<InfoBubbleManager>();
    type.Field("UniversalInfoBubble", &InfoBubbleManagerExtended::UniversalInfoBubble_);
}

void InfoBubbleManagerExtended::ShowUniversalBubble(std::string title, std::string desc,
                                                    const Ref<Transform>& targetTransform,
                                                    InfoBubblePlacement preferredPlacement, bool hideAfterTime,
                                                    float showDuration) {
    // Both strings are moved from here, so title and desc must not be read after this line.
    const auto definition = New<InfoBubbles::UniversalInfoBubbleDefinition>(
        UniversalInfoBubble_, std::move(title), std::move(desc), hideAfterTime, showDuration);
    ShowBubble(definition, targetTransform, preferredPlacement);
}

} // namespace Entities
