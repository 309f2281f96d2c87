#pragma once
// A data asset that can be wrong in ways which reading its file doesn't show. The asset check asks it once everything
// is loaded; no hooks have run then.

#include "engine/assets/Location.h"

namespace Engine {

class ICheckedAsset {
public:
    virtual ~ICheckedAsset() = default;
    // Every error that it logs counts as a mistake.
    virtual void Check(const Location& file) = 0;
};

} // namespace Engine
