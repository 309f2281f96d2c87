#pragma once
// The look of a season, which its views and those of its pass put on.

#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

class VisualPresetSeasonModule : public UniqueSeasonModule {
public:
    static void Describe(TypeBuilder<VisualPresetSeasonModule>& type);

    const VisualPresetDefinedBundle& Presets() const { return Presets_; }

private:
    VisualPresetDefinedBundle Presets_;
};

} // namespace Qorv
