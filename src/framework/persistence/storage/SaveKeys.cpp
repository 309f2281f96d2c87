/*
 * Fills the four secrets from the settings asset by field name and decodes the salt from
 * hexadecimal on each call.
 */
#include "framework/persistence/storage/SaveKeys.h"

#include "engine/device/Encoding.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(SaveKeys);

void SaveKeys::Describe(TypeBuilder<SaveKeys>& type) {
    type.Base<DataAsset>();
    // These names must match the keys in the JSON file.
    type.Field("Salt", &SaveKeys::Salt_);
    type.Field("ContainerPassword", &SaveKeys::ContainerPassword_);
    type.Field("TimersPassword", &SaveKeys::TimersPassword_);
    type.Field("CurrencyPassword", &SaveKeys::CurrencyPassword_);
}

std::string SaveKeys::Salt() const {
    return Encoding::FromHex(Salt_);
}

} // namespace Qorv
