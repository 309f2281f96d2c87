/*
 * Keeps a list of the forms that construct themselves into it, and finds the first one for exactly
 * the given type.
 */
#include "engine/assets/ShortForm.h"

#include <vector>

namespace Engine {
namespace {

std::vector<const ShortForm*>& Registered() {
    static std::vector<const ShortForm*> forms;
    return forms;
}

} // namespace

ShortForm::ShortForm(const std::type_info& type, Expand expand) : type(type), expand(expand) {
    // The list holds bare addresses, so a form must live as long as lookups go on.
    Registered().push_back(this);
}

const ShortForm* ShortForm::For(const std::type_info& type) {
    for (const ShortForm* form : Registered())
        if (form->type == type) return form;
    return nullptr;
}

} // namespace Engine
