#pragma once
// The step of an action that changes the screen. It ends with the next change, whoever has asked for that. A subclass
// of the abstract one chooses the screen by the link's values.

#include "engine/objects/Any.h"
#include "framework/links/deep/DeepLinkAction.h"

namespace Qorv {

class IScreenDefinition;
class ScreenDefinition;

class AScreenDeepLinkSubAction : public ADeepLinkSubAction {
public:
    Task<> Execute(DeepLinkData data) override;

protected:
    virtual Ref<IScreenDefinition> GetScreen(const DeepLinkData& data) const = 0;
    // The screen gets the whole list as its one parameter.
    virtual void PopulateParams(const DeepLinkData& data, std::vector<Any>& parameters) const {}
};

class ScreenDeepLinkSubAction : public AScreenDeepLinkSubAction {
public:
    static void Describe(TypeBuilder<ScreenDeepLinkSubAction>& type);

protected:
    Ref<IScreenDefinition> GetScreen(const DeepLinkData& data) const override;

private:
    Ref<ScreenDefinition> Screen_;
};

} // namespace Qorv
