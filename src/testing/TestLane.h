/*
 * Stands in for the battle's world, so that units can be tested alone on a scene object. Spawn
 * makes a unit from its definition, sets its team, layer and stats, hands it the lane as its world
 * and files it in two lists. Through the IUnitWorld overrides a unit gets those lists back, along
 * with fixed arena values and a way to fire projectiles. When a unit's OnDestroyed fires, Forget
 * takes it off the target list alone.
 */
#pragma once
// A bare lane for the tests and benchmarks of units: the real units and layers, without bases, food or waves.

#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsLayers.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/UnitLayers.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/units/weapons/ProjectileControllers.h"

namespace Entities {

class TestLane : public Component, public virtual IUnitWorld {
public:
    // The unit becomes a child of the lane. The second Initialize hands over the lane itself, so a
    // unit must not be used after its lane is gone.
    Ref<AUnitController> Spawn(const std::string& definitionID, int team, Vector2 place, UnitStats stats = {100, 10}) {
        const auto kind = Assets::Load<ABaseUnitDefinition>(definitionID);
        const auto unit = Assets::Load<UnitFactory>("global/unit-factory")
                              ->GetUnitInstance(*kind, place, Quaternion::Identity(), &GetTransform());
        unit->Initialize(team, LayerOf(*kind, team));
        unit->Initialize(*this, PresetOf(kind, stats), team == Teams::Enemy);
        unit->OnDestroyed().Add(Bind<&TestLane::Forget>(this));
        targets_.push_back(unit);
        units_.push_back(unit);
        return unit;
    }

    // Each wall is 2 high and centred 1 outside its edge, so its inner face lies on the edge. For
    // a lower edge of -1.5 the middle is -2.5, and the wall covers -3.5 to -1.5.
    void AddWalls(float lowerEdge, float upperEdge) {
        for (const float middle : {lowerEdge - 1, upperEdge + 1}) {
            const Ref<SceneObject> wall = SceneObject::Create("Wall");
            wall->Layer(UnitLayers::LaneWall);
            wall->GetTransform().SetParent(&GetTransform());
            wall->GetTransform().Position({0, middle, 0});
            wall->AddComponent<BoxCollider>()->Size({100, 2});
        }
    }

    float ArenaLength() const override { return 5; }
    float ScaleFactor() const override { return 1; }
    // This is the live list and not a copy: Spawn adds to it and Forget removes from it, so don't
    // keep iterators over either.
    const AttackTargetList& AttackTargets() const override { return targets_; }
    const std::vector<Ref<AUnitController>>& ActiveUnits() const override { return units_; }
    Ref<Transform> WorldTransform() const override { return &GetTransform(); }
    bool GameEnded() const override { return false; }
    // No unit appears: the order is only noted in orders, where a test can check which types were
    // asked for, and in what sequence.
    void SpawnLeftUnit(UnitType unitType) override { orders.push_back(unitType); }

    Ref<VisualPresetDefinition> GetTeamPreset(int teamIndex) const override {
        return Assets::Load<VisualPresetDefinition>(teamIndex == 0 ? "visuals/looks/player" : "visuals/looks/enemy");
    }

    // The shot serves as a template and is copied. The copy takes only the position of "at"; its
    // rotation is the identity, whichever way the shooter is turned.
    Ref<AProjectileController> SpawnProjectile(const Ref<AProjectileController>& shot, const Transform& at) override {
        return Instantiate(shot, at.Position(), Quaternion::Identity(), &GetTransform());
    }

    std::vector<UnitType> orders;

private:
    static int LayerOf(const IUnitDefinition& kind, int team) {
        if (team == Teams::Player) return kind.IsRanged() ? UnitLayers::PlayerRanged : UnitLayers::Player;
        return kind.IsRanged() ? UnitLayers::EnemyRanged : UnitLayers::Enemy;
    }

    // Both teams get the player's presets, because the side is told apart by the flag that Spawn
    // passes to Initialize. Only ranged kinds take a range and a projectile speed.
    static Ref<IUnitPreset> PresetOf(const Ref<IUnitDefinition>& kind, const UnitStats& stats) {
        if (!kind->IsRanged()) return New<PlayerMeleeUnitPreset>(kind, stats, kind->BaseMovementSpeed(), 0);
        return New<PlayerRangedUnitPreset>(kind, stats, kind->BaseMovementSpeed(), kind->Range(),
                                           kind->ProjectileSpeed(), 0);
    }

    void OnCreate() override { layers_ = Assets::Load<PhysicsLayers>("battle/layers"); }
    // Compares by identity, so a second unit of the same kind stays a target.
    void Forget(IAttackTarget& target) { std::erase(targets_, Ref(&target)); }

    Ref<PhysicsLayers> layers_;
    AttackTargetList targets_;
    std::vector<Ref<AUnitController>> units_; // With the fallen, as after the end of a battle.
};

} // namespace Entities
