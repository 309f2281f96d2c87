/*
 * Registers the window definition, its enums and its provider for reflection, and binds the
 * private fields by name. A definition starts out as LoadAndDestroy and Hide, so no instance is
 * kept unless its data says otherwise.
 */
#include "framework/view/windows/WindowDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(WindowPreloadSetting, Preload, LoadAndStore, LoadAndDestroy);
REGISTER_ENUM(WindowHidingBehaviour, Hide, Deactivate);
REGISTER_TYPE(WindowDefinition);
REGISTER_TYPE(WindowDefinitionsProvider);

void WindowDefinition::Describe(TypeBuilder<WindowDefinition>& type) {
    type.Base<DataAsset>();
    type.Implements<IUniqueDefinition>();
    type.Field("ID", &WindowDefinition::ID_);
    type.Field("TembrelReference", &WindowDefinition::TembrelReference_);
    type.Field("PreloadSetting", &WindowDefinition::PreloadSetting_);
    type.Field("PoolingBehaviour", &WindowDefinition::PoolingBehaviour_);
}

} // namespace Qorv
