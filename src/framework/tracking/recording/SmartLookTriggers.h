#pragma once
// What may start the recording of a session. Of each kind, a list holds one at most.

#include "engine/Engine.h"

namespace Qorv {

class SmartLookTriggerContext {
public:
    explicit SmartLookTriggerContext(int sessionCooldown) : sessionCooldown_(sessionCooldown) {}

    int SessionCooldown() const { return sessionCooldown_; }

private:
    int sessionCooldown_;
};

class ASmartLookTrigger : public Object {
public:
    static void Describe(TypeBuilder<ASmartLookTrigger>& type);

    float ChanceToTrigger() const { return ChanceToTrigger_; }
    // How many sessions have to pass after this trigger has fired.
    int SessionCooldown() const { return SessionCooldown_; }
    Signal<SmartLookTriggerContext>& TriggeredSignal() { return triggeredSignal_; }
    virtual std::string Label() const = 0;

    // All triggers of one class are equal, whatever their settings.
    bool Equals(const Ref<ASmartLookTrigger>& other) const;
    std::size_t Hash() const { return typeid(*this).hash_code(); }

protected:
    ASmartLookTrigger() = default;
    explicit ASmartLookTrigger(float chanceToTrigger) : ChanceToTrigger_(chanceToTrigger) {}

private:
    float ChanceToTrigger_ = 0.0002f;
    int SessionCooldown_ = 4;
    Signal<SmartLookTriggerContext> triggeredSignal_;
};

class FirstSessionSmartLookTrigger : public ASmartLookTrigger {
public:
    using ASmartLookTrigger::ASmartLookTrigger;
    std::string Label() const override { return "First Session Trigger"; }
};

class LaterSessionSmartLookTrigger : public ASmartLookTrigger {
public:
    using ASmartLookTrigger::ASmartLookTrigger;
    std::string Label() const override { return "Later Session Trigger"; }
};

class PurchaseSmartLookTrigger : public ASmartLookTrigger {
public:
    using ASmartLookTrigger::ASmartLookTrigger;
    std::string Label() const override { return "Purchase Trigger"; }
};

} // namespace Qorv
