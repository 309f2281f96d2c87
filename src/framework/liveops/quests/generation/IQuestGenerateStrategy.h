#pragma once
// A category doesn't choose its quests: it hands its definitions and a context to a strategy.

#include "framework/liveops/quests/QuestTypes.h"

namespace Qorv {

class IQuestGenerateStrategyContext {
public:
    virtual ~IQuestGenerateStrategyContext() = default;
    // It is called before every draw.
    virtual void Initialize(const AQuestCategoryDefinition& category) = 0;
};

class IQuestAmountGenerateStrategyContext : public virtual IQuestGenerateStrategyContext {
public:
    virtual int Amount() const = 0;
};

class IQuestGenerateStrategy {
public:
    using Context = Ref<IQuestGenerateStrategyContext>;

    virtual ~IQuestGenerateStrategy() = default;
    // New quests, of available definitions only. None of them is missing, but there may be fewer than were asked for.
    virtual QuestList GenerateQuests(const QuestDefinitionList& definitions, const Context& context) const = 0;
    virtual bool SupportsContext(const Context& context) const = 0;
};

} // namespace Qorv
