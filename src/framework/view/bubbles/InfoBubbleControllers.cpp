/*
 * Puts the title and description of a definition into the text binders of a bubble. One controller
 * binds the strings as they are; the other also passes the key and value pairs of the runtime data
 * to the binders. Both go through the same helper, which blanks the text of an empty string.
 */
#include "framework/view/bubbles/InfoBubbleControllers.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"

namespace Qorv {
namespace {

// A binder leaves its text alone for an empty string, which would keep the words of the last showing.
void BindOrClear(const Ref<TextBinder>& binder, const LocalizedString& string) {
    if (!binder) return;
    binder->StringReference(string);
    if (!string.IsEmpty()) return;
    if (const Ref<TextBlock> text = binder->GetComponent<TextBlock>()) text->Content("");
}

void BindWithParameters(const Ref<TextBinder>& binder, const LocalizedString& string,
                        const Ref<UniversalInfoBubbleData>& data) {
    // The string is bound first, so that the values go to the string of this showing and not to
    // the one bound before.
    BindOrClear(binder, string);
    if (!binder || !data) return;
    for (const auto& [key, value] : data->Parameters())
        binder->SetParameterValue(key, value);
}

} // namespace

REGISTER_TYPE(SimpleInfoBubbleController);
REGISTER_TYPE(UniversalInfoBubbleController);

void SimpleInfoBubbleController::Describe(TypeBuilder<SimpleInfoBubbleController>& type) {
    type.Base<ABaseInfoBubbleController>();
    type.Field("TitleText", &SimpleInfoBubbleController::TitleText_);
    type.Field("DescText", &SimpleInfoBubbleController::DescText_);
}

void SimpleInfoBubbleController::SetDefinition(const Ref<SimpleInfoBubbleDefinition>& definition) {
    BindOrClear(TitleText_, definition->Title());
    BindOrClear(DescText_, definition->Description());
}

void SimpleInfoBubbleController::SetDefaultState() {
    AInfoBubbleController::SetDefaultState();
    BindOrClear(TitleText_, LocalizedString());
    BindOrClear(DescText_, LocalizedString());
}

void UniversalInfoBubbleController::Describe(TypeBuilder<UniversalInfoBubbleController>& type) {
    type.Base<ABaseInfoBubbleController>();
    type.Field("Title", &UniversalInfoBubbleController::Title_);
    type.Field("Description", &UniversalInfoBubbleController::Description_);
}

void UniversalInfoBubbleController::SetDefinition(const Ref<UniversalInfoBubbleDefinition>& definition) {
    // The words come from the asset and the values from the data that code has set. Title and
    // description get the same pairs, so one key can serve in both.
    BindWithParameters(Title_, definition->BaseDefinition()->Title(), definition->Data());
    BindWithParameters(Description_, definition->BaseDefinition()->Description(), definition->Data());
}

} // namespace Qorv
