/*
 * Registers five kinds of list variable, each with the save object of its element type, because
 * every instance of a template is a type of its own.
 */
#include "framework/persistence/variables/PersistentListVariables.h"

namespace Qorv {

REGISTER_TYPE(PersistentIntListVariable);
REGISTER_TYPE(PersistentListSaveObject<int>);
REGISTER_TYPE(PersistentLongListVariable);
REGISTER_TYPE(PersistentListSaveObject<std::int64_t>);
REGISTER_TYPE(PersistentFloatListVariable);
REGISTER_TYPE(PersistentListSaveObject<float>);
REGISTER_TYPE(PersistentDoubleListVariable);
REGISTER_TYPE(PersistentListSaveObject<double>);
REGISTER_TYPE(PersistentStringListVariable);
REGISTER_TYPE(PersistentListSaveObject<std::string>);

} // namespace Qorv
