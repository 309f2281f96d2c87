#pragma once
// Throws out small sprites that fly, spin, change size and colour, and vanish: sparks, dust, confetti. Lengths are in
// the object's own units, so they are pixels on a canvas, where a CanvasParticles beside it does the drawing.

#include <vector>

#include "engine/graphics/Sprite.h"
#include "engine/rendering/Renderer.h"
#include "engine/tween/AnimationCurve.h"
#include "engine/tween/Gradient.h"

namespace Engine {

// Written as one number or as [min, max].
struct RandomRange {
    static void Describe(TypeBuilder<RandomRange>& type);

    float Draw() const;

    float min = 0, max = 0;
};

struct ParticleSettings {
    Ref<Sprite> sprite;

    // When they come: `burst` at the start of each round, and `rate` a second during it.
    float duration = 1;
    bool loops = false;
    bool playsOnEnable = true;
    int burst = 0;
    float rate = 0;
    int maxParticles = 500;

    // Where they start: within `radius` of a point in `box`, flying within `spread` degrees around `direction`.
    float radius = 0;
    Vector2 box;
    float direction = 90;
    float spread = 360;

    RandomRange lifetime{1, 1};
    RandomRange speed{1, 1};
    RandomRange size{1, 1}; // The width.
    RandomRange turn;
    RandomRange spin;
    Color color = Color::White();
    std::vector<Color> palette; // Each particle takes one of these, times `color`.

    Vector2 gravity;
    float drag = 0;             // The rate at which speed dies away, per second.
    bool pointsAhead = false;   // The top of the sprite points where it flies.
    bool followsObject = false; // Otherwise particles stay behind when the object moves.
    bool isUnscaled = false;
    AnimationCurve sizeOverLife; // Factors over the share of the lifetime.
    Gradient colorOverLife;
};

enum class ParticleScope { Alone, WithChildren };

class ParticleSystem : public Renderer, public ParticleSettings {
public:
    static void Describe(TypeBuilder<ParticleSystem>& type);

    // Begins a round, unless one is under way.
    void Play(ParticleScope scope = ParticleScope::WithChildren);
    // No more come; those in the air live on.
    void Stop(ParticleScope scope = ParticleScope::WithChildren);
    void Clear(ParticleScope scope = ParticleScope::WithChildren);
    void Emit(int count);
    void Emit(int count, Vector3 worldPosition, Color tint);

    bool IsEmitting() const { return isEmitting_; }
    bool IsPlaying() const { return isEmitting_ || !particles_.empty(); }
    int ParticleCount() const { return static_cast<int>(particles_.size()); }

    // One quad a particle, in the object's own space.
    void AddQuads(Geometry& geometry) const;
    bool IsSeenBy(const Camera& camera) const override;
    void Draw(DrawList& list) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Particle {
        Vector3 birthplace; // In the world; for one that follows the object, in the object's space.
        Vector2 offset, velocity;
        float age = 0, lifetime = 0;
        float size = 0, turn = 0, spin = 0;
        Color color;
    };

    void OnLateFrame() override;
    void BeginRound();
    void Move(float seconds);
    void EmitWhatIsDue(float seconds);
    Particle NewParticle(Vector3 birthplace, Color tint) const;
    void AddQuad(Geometry& geometry, const Particle& particle, Vector2 birthplace) const;
    std::vector<Ref<ParticleSystem>> SystemsIn(ParticleScope scope);

    std::vector<Particle> particles_;
    Geometry geometry_;
    bool isEmitting_ = false;
    bool isBurstDue_ = false;
    float roundTime_ = 0;
    float owed_ = 0; // The fraction of a particle that the rate has earned so far.
};

} // namespace Engine
