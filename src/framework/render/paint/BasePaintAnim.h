#pragma once
// Lets colour spread over the image on its object as the paint parameter rises from 0 to 1. Something else moves the
// parameter, an animation or a tween. Needs the PaintMaterialsManager.

#include "engine/canvas/Image.h"

namespace Qorv {

class BasePaintAnim : public Component {
public:
    static void Describe(TypeBuilder<BasePaintAnim>& type);

    // Where the map is dark the colour comes first. The radius is how softly it ends. Both are read when the painting
    // begins.
    virtual Ref<Texture> PaintMap() const = 0;
    virtual void PaintMap(Ref<Texture> map) = 0;
    virtual float PaintParameter() const = 0;
    virtual void PaintParameter(float parameter) = 0;
    virtual float PaintRadius() const = 0;
    virtual void PaintRadius(float radius) = 0;

    const Ref<Image>& GetImage();

    // Gives the image the material for the present parameter.
    void UpdateMaterial();
    void ReturnMaterial();

protected:
    void OnEnable() override;
    void OnDestroy() override { ReturnMaterial(); }
    void OnFrame() override;

private:
    enum class MaterialState {
        Undefined,
        Instantiated, // The image has a copy of its own.
        Idle          // It shares the material of the finished ones.
    };

    Ref<Image> Image_;
    MaterialState materialState_ = MaterialState::Undefined;
};

} // namespace Qorv
