#pragma once
// Shows one aspect of whatever data object it is handed. It doesn't remember the object.

#include "engine/Engine.h"

namespace Qorv {

template <class TPreset = void> class IAtomicDisplay;

template <> class IAtomicDisplay<void> {
public:
    virtual ~IAtomicDisplay() = default;
    virtual bool CanDisplay(const Any& object) const = 0;
    virtual void DisplayObject(const Any& object) = 0;
};

template <class TPreset> class IAtomicDisplay : public virtual IAtomicDisplay<> {
public:
    virtual void DisplayTargetPreset(const TPreset& preset) = 0;
};

} // namespace Qorv
