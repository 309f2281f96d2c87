#pragma once
// Plays a placement of the in-scene network: once that is ready, it shows the picture that belongs to its key.

#include "framework/ads/inscene/AInScenePlacement.h"
#include "standins/StandIns.h"

namespace Engine {
class Button;
class Image;
class Sprite;
} // namespace Engine

namespace StandIns {

class PosterStandIn : public AInScenePlacement {
public:
    struct Motif {
        static void Describe(TypeBuilder<Motif>& type);

        std::string Key;
        Ref<Sprite> Picture;
    };

    static void Describe(TypeBuilder<PosterStandIn>& type);

    Ref<Camera> CurrentCamera() const override;
    void SetUp() override;

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void OnClicked() const;

    Ref<Image> Surface_;
    Ref<Button> Button_;
    std::vector<Motif> Motifs_;

    bool isSetUp_ = false;
};

} // namespace StandIns
