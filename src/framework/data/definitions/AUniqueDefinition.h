#pragma once
// Nearly everything that is authored is a definition: a data asset with an ID, by which its provider finds it.

#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {

class IUniqueDefinition {
public:
    virtual ~IUniqueDefinition() = default;
    virtual const std::string& UniqueID() const = 0;
};

class AUniqueDefinition : public EnhancedOstrel, public virtual IUniqueDefinition {
public:
    const std::string& UniqueID() const override { return UniqueID_; }

    static void Describe(TypeBuilder<AUniqueDefinition>& type);

protected:
    AUniqueDefinition() = default;

    std::string UniqueID_;
};

} // namespace Qorv
