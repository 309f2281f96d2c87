/*
 * Makes the plain persistent variables known by type name, and reads the date variable's text,
 * which isn't JSON.
 */
#include "framework/persistence/variables/PersistentVariables.h"

namespace Qorv {

REGISTER_TYPE(PersistentBoolVariable);
REGISTER_TYPE(PersistentIntVariable);
REGISTER_TYPE(PersistentLongVariable);
REGISTER_TYPE(PersistentFloatVariable);
REGISTER_TYPE(PersistentDoubleVariable);
REGISTER_TYPE(PersistentStringVariable);
REGISTER_TYPE(PersistentDateTimeVariable);

bool PersistentDateTimeVariable::TryParseData(const std::string& data) {
    DateTime parsed;
    // A refused text leaves the value untouched, as TryParseData promises.
    if (!TryParse(data, parsed)) return false;
    TakeValue(parsed);
    return true;
}

} // namespace Qorv
