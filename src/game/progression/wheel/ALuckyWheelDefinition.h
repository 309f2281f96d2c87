#pragma once
// What each segment of a lucky wheel is worth. ALuckyWheelDefinition<> is any definition, ALuckyWheelDefinition<T> one
// whose values are T; it fills only segments of that same kind.

#include "framework/data/definitions/SavedDefinition.h"
#include "game/progression/wheel/ALuckyWheelSegment.h"

namespace Entities {

template <class T = void> class ALuckyWheelDefinition;

template <> class ALuckyWheelDefinition<> : public SavedDefinition {
public:
    static void Describe(TypeBuilder<ALuckyWheelDefinition>& type);

    virtual void PopulateSegments(const LuckyWheelSegments& segments) = 0;
};

template <class T> class ALuckyWheelDefinition : public ALuckyWheelDefinition<> {
public:
    virtual T GetReward(int index) = 0;

    void PopulateSegments(const LuckyWheelSegments& segments) override {
        for (int index = 0; index < std::ssize(segments); ++index) {
            const auto segment = segments[index].template As<ALuckyWheelSegment<T>>();
            if (!segment) continue;
            segment->Index(index);
            segment->SetReward(GetReward(index));
        }
    }
};

} // namespace Entities
