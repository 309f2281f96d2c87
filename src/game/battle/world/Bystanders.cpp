/*
 * Clears the lane when a battle begins: each figure listens on the global event bus while it is
 * enabled, and passes the start on to its animator. A sentry also dresses itself, at its own
 * start, as the first unit of its side in the world's game mode, and sets that figure walking when
 * the battle begins.
 */
#include "game/battle/world/Bystanders.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/stats/EnemyUnitPreset.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/world/ABaseGameMode.h"
#include "game/battle/world/LevelWorld.h"

namespace Entities {

REGISTER_TYPE(Bystander);
REGISTER_TYPE(Sentry);

void Bystander::Describe(TypeBuilder<Bystander>& type) {
    type.Base<Component>();
    type.Method<&Bystander::Leave>("Leave");
}

// The handler is virtual, so this one binding reaches the Sentry's override too.
void Bystander::OnEnable() {
    AGame::GlobalEventAggregator()->Register<EventBattleStarted>(Bind<&Bystander::HandleBattleStarted>(this));
}

void Bystander::OnDisable() {
    AGame::GlobalEventAggregator()->Unregister<EventBattleStarted>(Bind<&Bystander::HandleBattleStarted>(this));
}

void Bystander::HandleBattleStarted(EventBattleStarted) {
    GetComponent<Animator>()->SetTrigger("Battle");
}

void Sentry::Describe(TypeBuilder<Sentry>& type) {
    type.Base<Bystander>();
    type.Field("IsEnemy", &Sentry::IsEnemy_);
    type.Field("FigureParent", &Sentry::FigureParent_).Required();
}

// The world must have its game mode by now, as both the dungeon check and the unit come from it.
void Sentry::OnStart() {
    const auto world = GetComponentInParent<LevelWorld>();
    const ABaseGameMode& mode = *world->GameMode();
    if (IsEnemy_ && mode.IsDungeon()) return Leave();
    const auto& unit = IsEnemy_ ? mode.EnemyUnits().Unit1Preset->GetUnitDefinition()
                                : mode.PlayerUnits().Unit1Preset->GetUnitDefinition();
    if (const auto figure = UnitFactory::Instance()->GetUnitGraphicInstance(*unit, FigureParent_))
        figure->ShowSide(world->GetTeamPreset(IsEnemy_), IsEnemy_);
}

void Sentry::HandleBattleStarted(EventBattleStarted event) {
    Bystander::HandleBattleStarted(std::move(event));
    // This animator belongs to the figure below FigureParent_, not to the sentry, whose own takes
    // the trigger. There is none if no figure was made.
    if (const auto figure = FigureParent_->GetComponentInChildren<Animator>()) figure->SetBool("Moving", true);
}

} // namespace Entities
