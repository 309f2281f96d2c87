/*
 * Shows a fixed picture where the network would paint an advert. OnFrame asks every frame whether
 * the network is ready and then calls SetUp, which picks the motif for the placement's key. A
 * click on the button opens the placement's link if it is clickable.
 */
#include "standins/posters/PosterStandIn.h"

#include "engine/canvas/Image.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"
#include "engine/widgets/Button.h"
#include "framework/ads/inscene/IInSceneNetwork.h"
#include "framework/core/game/AGame.h"

namespace StandIns {

REGISTER_TYPE(PosterStandIn);

void PosterStandIn::Motif::Describe(TypeBuilder<Motif>& type) {
    type.Field("Key", &Motif::Key);
    type.Field("Picture", &Motif::Picture);
}

void PosterStandIn::Describe(TypeBuilder<PosterStandIn>& type) {
    type.Base<AInScenePlacement>();
    // OnCreate and SetUp use both without a null check.
    type.Field("Surface", &PosterStandIn::Surface_).Required();
    type.Field("Button", &PosterStandIn::Button_).Required();
    type.Field("Motifs", &PosterStandIn::Motifs_);
}

void PosterStandIn::OnCreate() {
    Button_->OnClick().Add(Bind<&PosterStandIn::OnClicked>(this));
}

void PosterStandIn::OnFrame() {
    if (isSetUp_) return;
    if (const auto network = AGame::Service<IInSceneNetwork>(); network && network->IsReady()) SetUp();
}

void PosterStandIn::SetUp() {
    // Set even if no motif fits, so that OnFrame doesn't search again every frame.
    isSetUp_ = true;
    // The first motif with the key wins. Without one the surface is hidden.
    const auto motif = std::ranges::find(Motifs_, PlacementKey, &Motif::Key);
    Surface_->GetObject().SetActive(motif != Motifs_.end());
    if (motif != Motifs_.end()) Surface_->SetSprite(motif->Picture);
}

Ref<Camera> PosterStandIn::CurrentCamera() const {
    return Camera::Main();
}

void PosterStandIn::OnClicked() const {
    if (IsClickable) Device::OpenLink(LinkURL);
}

} // namespace StandIns
