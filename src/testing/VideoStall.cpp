/*
 * Assembles a stall where offers are sold: network, offer providers, wallet, windows and info
 * bubbles, loaded in that order. Show places a view from JSON on the main canvas and returns it,
 * after which a test finds parts by name, taps them and reads their text. Taps also let game time
 * pass, so that bubbles can settle before the next check.
 */
#include "testing/VideoStall.h"

#include "engine/canvas/RectTransform.h"
#include "engine/device/Device.h"
#include "engine/text/Text.h"
#include "framework/currency/global/BaseCurrencyManager.h"
#include "framework/view/bubbles/InfoBubbleManager.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/Gestures.h"
#include "testing/TestOffers.h"

namespace Qorv {
namespace {

constexpr double BubbleSeconds = 0.3;

// The JSON must build an object that carries a T, since the component is used without a check.
template <class T> Ref<T> LoadService(TestGame& game, std::string_view json) {
    const Ref<T> service = game.Build(json)->GetComponent<T>();
    game.Finish(service->Load({}));
    return service;
}

} // namespace

VideoStall::VideoStall(const std::function<std::vector<std::string>()>& defineProviders) {
    // The network is made reachable before the providers load. The override belongs to the device
    // and not to this object, so the destructor has to lift it or it would reach into the next
    // test.
    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    LoadOfferProviders(*this, defineProviders ? defineProviders() : std::vector<std::string>(), {"global/skipits"});
    wallet = LoadService<BaseCurrencyManager>(*this, R"({"components": [{"$type": "BaseCurrencyManager",
        "CurrencyDefinitions": ["currencies/coins", "currencies/gems", "currencies/tickets"]}]})");
    windows = LoadService<WindowManager>(*this, R"({"base": "services/window-manager",
        "set": {"#:WindowManager": {"PreloadEnabled": false, "DisableTopUIDuringLoading": false}}})");
    LoadService<InfoBubbleManager>(*this, R"({"base": "services/info-bubbles"})");
    RunFrames();
}

VideoStall::~VideoStall() {
    Device::OverrideReachability({});
}

Ref<SceneObject> VideoStall::Show(std::string_view json) {
    // The root starts inactive, so the view becomes active only once it hangs on the canvas.
    // OnShowView is then called by hand, as no parent view does it here.
    const Ref<SceneObject> root = Build(Format(R"({{"layer": "UI", "rect": {{}}, "active": false,
        "components": [{{"$type": "ParentViewBehaviour", "LinkType": "External"}}], "children": [{0}]}})",
                                               json));
    root->GetTransform().SetParent(windows->MainUI(), Keep::LocalPlacement);
    root->SetActive(true);
    root->GetComponent<ParentViewBehaviour>()->OnShowView(nullptr);
    RunFrames(2);
    // The caller gets the view that it described, not the wrapper around it.
    return &root->GetTransform().ChildrenCopy().front()->GetObject();
}

Ref<SceneObject> VideoStall::Find(std::string_view name) const {
    // The main UI is searched before the top UI, so a name that occurs in both yields the object
    // on the main UI.
    for (const auto& layer : {windows->MainUI(), windows->TopUI()})
        for (const Ref<Transform>& part : layer->GetComponentsInChildren<Transform>())
            if (part->GetObject().Name() == name) return &part->GetObject();
    return nullptr;
}

void VideoStall::Tap(const Ref<SceneObject>& object) {
    Engine::Tap(*this, *object);
    RunSeconds(BubbleSeconds);
}

void VideoStall::TapElsewhere() {
    // This point is far from the middle of the screen, where Show puts its views.
    Engine::Tap(*this, Vector2{20, 20});
    RunSeconds(BubbleSeconds);
}

std::string VideoStall::TextOf(std::string_view name) const {
    // The name must belong to an object that Find can see and that has a Text on or below it,
    // because neither result is checked.
    return Find(name)->GetComponentInChildren<Text>()->Content();
}

ACurrencyPocket<int>& VideoStall::Pocket(const std::string& currency) const {
    return *wallet->GetCurrencyPocket<int>(Assets::Load<ABaseCurrencyDefinition>("currencies/" + currency));
}

void VideoStall::Balance(const std::string& currency, int value) {
    wallet->SetCurrency(Pocket(currency).Definition(), value);
}

} // namespace Qorv
