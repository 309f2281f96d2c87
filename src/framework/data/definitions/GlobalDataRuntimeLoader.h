#pragma once
// The start-up load item of GlobalData. Whatever reads a save or a setting is placed after it.

#include "framework/core/services/ILoadable.h"

namespace Qorv {

class GlobalDataRuntimeLoader : public Object, public virtual ILoadable, public virtual IDependencyRepresentative {
public:
    Task<> Load(Action<float> progress) override;
    TypeSet GetRepresentedTypes() const override;

    static void Describe(TypeBuilder<GlobalDataRuntimeLoader>& type);
};

} // namespace Qorv
