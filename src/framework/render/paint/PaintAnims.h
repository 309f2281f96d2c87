/*
 * Keeps the parameter, radius and map of a painting animation in one object, or fetches them from
 * another at each call. A linked animation stores no values, so a change to its source is seen the
 * next time it is read. The source may be none.
 */
#pragma once
// A PaintAnim has parameters of its own; a LinkedPaintAnim follows another's, so that several images paint in step.

#include "framework/render/paint/BasePaintAnim.h"

namespace Qorv {

class PaintAnim : public BasePaintAnim {
public:
    static void Describe(TypeBuilder<PaintAnim>& type);

    Ref<Texture> PaintMap() const override { return PaintMap_ ? PaintMap_->GetTexture() : nullptr; }
    // The texture is wrapped in a sprite, which the getter unwraps again; none clears the map.
    void PaintMap(Ref<Texture> map) override { PaintMap_ = map ? New<Sprite>(map) : nullptr; }
    float PaintParameter() const override { return PaintParameter_; }
    void PaintParameter(float parameter) override { PaintParameter_ = parameter; }
    float PaintRadius() const override { return PaintRadius_; }
    void PaintRadius(float radius) override { PaintRadius_ = radius; }

private:
    float PaintParameter_ = 1;
    float PaintRadius_ = 0.067f;
    Ref<Sprite> PaintMap_; // With a texture of its own.
};

class LinkedPaintAnim : public BasePaintAnim {
public:
    static void Describe(TypeBuilder<LinkedPaintAnim>& type);

    void Link(Ref<PaintAnim> source);

    Ref<Texture> PaintMap() const override { return ParamSource_ ? ParamSource_->PaintMap() : nullptr; }
    void PaintMap(Ref<Texture> map) override;
    // Without a source the parameter and radius read as 0, not as a PaintAnim's defaults of 1 and
    // 0.067.
    float PaintParameter() const override { return ParamSource_ ? ParamSource_->PaintParameter() : 0; }
    void PaintParameter(float parameter) override;
    float PaintRadius() const override { return ParamSource_ ? ParamSource_->PaintRadius() : 0; }
    void PaintRadius(float radius) override;

private:
    void OnFrame() override;

    Ref<PaintAnim> ParamSource_;
};

} // namespace Qorv
