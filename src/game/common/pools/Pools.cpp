/*
 * Lets code reach the hint message pool through a static call, with null when either the service
 * or its assigned pool is absent.
 */
#include "game/common/pools/Pools.h"

#include "engine/reflection/Describe.h"
#include "game/common/pools/SpawnPool.h"

namespace Entities {

REGISTER_TYPE(Pools);

void Pools::Describe(TypeBuilder<Pools>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("HintMessagesPool", &Pools::HintMessagesPool_).Was("hintMessagesPool");
}

Ref<SpawnPool> Pools::HintMessages() {
    const Ref<Pools> pools = AGame::Service<Pools>();
    return pools ? pools->HintMessagesPool_ : nullptr;
}

} // namespace Entities
