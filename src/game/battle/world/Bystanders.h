#pragma once
// Those who stand on the lane between battles. When one starts, their animator gets the trigger "Battle"; its clip
// takes them out of the way, and calls Leave.

#include "game/battle/world/BattleEvents.h"

namespace Entities {

class Bystander : public Component {
public:
    static void Describe(TypeBuilder<Bystander>& type);

    void Leave() { GetObject().SetActive(false); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual void HandleBattleStarted(EventBattleStarted);
};

// Looks like the first unit of its team. In a dungeon the enemy has no gate, and so no sentry.
class Sentry : public Bystander {
public:
    static void Describe(TypeBuilder<Sentry>& type);

protected:
    void OnStart() override;
    void HandleBattleStarted(EventBattleStarted event) override;

private:
    bool IsEnemy_ = false;
    Ref<Transform> FigureParent_;
};

} // namespace Entities
