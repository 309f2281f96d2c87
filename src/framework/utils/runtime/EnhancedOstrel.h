#pragma once
// The base of every data asset that has state at run time. It sets that state up and takes it down in two hooks, which
// run when the asset is loaded and unloaded and also around a reboot, so that each boot finds it clean.

#include "engine/Engine.h"

namespace Qorv {

class EnhancedOstrel : public DataAsset {
public:
    static void Describe(TypeBuilder<EnhancedOstrel>& type);

protected:
    // An override of these two calls the base.
    void OnEnable() override { PlayModeStarted(); }
    void OnDisable() override { PlayModeEnded(); }

    virtual void PlayModeStarted() {}
    virtual void PlayModeEnded() {}

private:
    static Task<> OnReboot();
};

} // namespace Qorv
