#pragma once
// What every quest of the game offers to its row, whatever it counts: `quest.As<IBaseQuestInstance>()`.

#include "engine/Engine.h"

namespace Engine {
class Sprite;
}

namespace Entities {

class ABaseQuestDefinition;

class IBaseQuestInstance {
public:
    virtual ~IBaseQuestInstance() = default;

    virtual Color QuestNotificationTitleColor() const = 0;
    // These three give none for a saved quest whose definition has left the game.
    virtual Ref<Sprite> QuestGraphic() const = 0;
    virtual Ref<Sprite> QuestNotificationIcon() const = 0;
    virtual Ref<ABaseQuestDefinition> BaseQuestDefinition() const = 0;

    // Grants the reward, which flies in from the source. Nothing changes unless it is claimable and can be granted.
    virtual void ClaimQuestRewards(const Ref<Transform>& source) = 0;
    virtual void SetQuestComplete() = 0;
};

} // namespace Entities
