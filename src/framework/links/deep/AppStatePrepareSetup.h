#pragma once
// What has to happen before a deep link's action can run, as a list of preparers that several actions may share. Each
// waits for a state or brings it about; one that answers false calls the action off.

#include "engine/Engine.h"

namespace Qorv {

class WindowDefinition;

class AAppStatePreparer : public Object {
public:
    virtual Task<bool> TryPrepareState() = 0;
};

class AppStatePrepareSetup : public DataAsset {
public:
    static void Describe(TypeBuilder<AppStatePrepareSetup>& type);

    Task<bool> TryPrepareState();
    // For trying a setup by hand: prepares, opens the window, and logs how it went.
    void Test(const Ref<WindowDefinition>& window) { RunTest(window).Forget(); }

private:
    Task<> RunTest(Ref<WindowDefinition> window);

    std::vector<Ref<AAppStatePreparer>> Preparers_;
};

} // namespace Qorv
