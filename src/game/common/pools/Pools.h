#pragma once
// The service that leads to the pools which are authored, and not made by code.

#include "framework/core/services/AService.h"

namespace Entities {

class SpawnPool;

class Pools : public AServiceManager<Pools> {
public:
    static void Describe(TypeBuilder<Pools>& type);

    // None without the service.
    static Ref<SpawnPool> HintMessages();

private:
    Ref<SpawnPool> HintMessagesPool_;
};

} // namespace Entities
