#pragma once
// One counter of a bar. It fires a trigger of its animator at each gain and each loss that its controller shows.

#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Animator;
class Button;
} // namespace Engine

namespace Qorv {

class GlobalCurrencyController;

class CurrencyOverlayItem : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<CurrencyOverlayItem>& type);

    CurrencyRef CurrencyDefinition() const;
    virtual void SetCurrencyDefinition(const CurrencyRef& currency);
    bool Clickable() const { return Clickable_; }
    void Clickable(bool isClickable);

protected:
    void OnShow() override;
    void OnHide() override;
    virtual void HandleCurrencyChange(const ICurrencyChange& change);
    virtual void OnClick() {}

private:
    void ListenToClicks(bool listens);

    Ref<GlobalCurrencyController> CurrencyController_;
    Ref<Button> Button_;
    Ref<Animator> Animator_;
    std::string FlashStateName_ = "Flash";
    std::string SpentStateName_ = "Spent";
    bool Clickable_ = true;
};

} // namespace Qorv
