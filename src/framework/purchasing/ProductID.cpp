/*
 * Trims a product ID when it is read, not when it is stored, so the field keeps its blanks.
 */
#include "framework/purchasing/ProductID.h"

#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

const ProductID ProductID::UNDEFINED("Undefined");

void ProductID::Describe(TypeBuilder<ProductID>& type) {
    type.Field("ID", &ProductID::ID_).Saved();
    type.ShortForm("ID");
}

std::string ProductID::ID() const {
    return Strings::Trim(ID_);
}

} // namespace Qorv
