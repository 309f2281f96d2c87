#pragma once
// A definition that saves refer to. They hold its save ID, which its translator turns back into the definition.

#include "framework/data/definitions/AUniqueDefinition.h"

namespace Qorv {

class ISavedDefinition {
public:
    virtual ~ISavedDefinition() = default;
    virtual const std::string& SaveID() const = 0;
    virtual void SaveID(std::string saveID) = 0;
    // Makes this a placeholder for an ID that no definition has.
    virtual void Invalidate(std::string saveID) = 0;
};

class ASavedDefinition : public EnhancedOstrel, public virtual ISavedDefinition, public virtual IUniqueDefinition {
public:
    // False only for a placeholder.
    virtual bool IsValid() const { return isValid_; }
    void Invalidate(std::string saveID) override;
    std::string ToString() const override { return Name() + " [" + SaveID() + "]"; }

    static void Describe(TypeBuilder<ASavedDefinition>& type);

private:
    bool isValid_ = true;
};

// The usual kind, whose save ID is its unique ID.
class SavedDefinition : public ASavedDefinition {
public:
    const std::string& UniqueID() const override { return UniqueID_; }
    const std::string& SaveID() const override { return UniqueID_; }
    void SaveID(std::string saveID) override { UniqueID_ = std::move(saveID); }

    static void Describe(TypeBuilder<SavedDefinition>& type);

protected:
    std::string UniqueID_;
};

} // namespace Qorv
