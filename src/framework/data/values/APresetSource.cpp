/*
 * Registers SourceType's value names, so that data can write them as text.
 */
#include "framework/data/values/APresetSource.h"

namespace Qorv {

REGISTER_ENUM(SourceType, SOPreset, RefPreset);

} // namespace Qorv
