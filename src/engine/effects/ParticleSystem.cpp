/*
 * Simulates particles on the CPU and turns them into textured quads. OnLateFrame drives it: Move
 * ages the living and removes the dead, then EmitWhatIsDue adds the burst and what the rate has
 * earned. Play only opens a round through BeginRound, while Emit adds particles at once, round or
 * no round. AddQuads builds the mesh in the object's space, both for Draw and for a
 * CanvasParticles on the same object.
 */
#include "engine/effects/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/async/Time.h"
#include "engine/effects/CanvasParticles.h"
#include "engine/json/JsonValue.h"
#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Transform.h"

namespace Engine {

REGISTER_TYPE(ParticleSystem);

namespace {

Vector2 Heading(float degrees) {
    return {std::cos(degrees * Math::Deg2Rad), std::sin(degrees * Math::Deg2Rad)};
}

// A single number such as 3 becomes the range {3, 3}, which Draw returns without asking the random
// generator.
RandomRange ReadRange(const JsonValue& json) {
    if (json.IsNumber()) return {json.AsFloat(), json.AsFloat()};
    if (!json.IsArray() || json.Size() != 2) json.ThrowExpected("a number or [min, max]");
    return {json[0].AsFloat(), json[1].AsFloat()};
}

} // namespace

void RandomRange::Describe(TypeBuilder<RandomRange>& type) {
    type.Converted(ReadRange, [](const RandomRange& range) { return JsonValue::Array({range.min, range.max}); });
}

float RandomRange::Draw() const {
    return min == max ? min : Random::Range(min, max);
}

// Some keys differ from the members they fill, such as "loop" for loops and "follow" for
// followsObject, so renaming a member need not touch the data.
void ParticleSystem::Describe(TypeBuilder<ParticleSystem>& type) {
    type.Base<Renderer>();
    type.Field("sprite", &ParticleSettings::sprite);
    type.Field("duration", &ParticleSettings::duration);
    type.Field("loop", &ParticleSettings::loops);
    type.Field("playOnEnable", &ParticleSettings::playsOnEnable);
    type.Field("burst", &ParticleSettings::burst);
    type.Field("rate", &ParticleSettings::rate);
    type.Field("maxParticles", &ParticleSettings::maxParticles);
    type.Field("radius", &ParticleSettings::radius);
    type.Field("box", &ParticleSettings::box);
    type.Field("direction", &ParticleSettings::direction);
    type.Field("spread", &ParticleSettings::spread);
    type.Field("lifetime", &ParticleSettings::lifetime);
    type.Field("speed", &ParticleSettings::speed);
    type.Field("size", &ParticleSettings::size);
    type.Field("turn", &ParticleSettings::turn);
    type.Field("spin", &ParticleSettings::spin);
    type.Field("color", &ParticleSettings::color);
    type.Field("palette", &ParticleSettings::palette);
    type.Field("gravity", &ParticleSettings::gravity);
    type.Field("drag", &ParticleSettings::drag);
    type.Field("pointsAhead", &ParticleSettings::pointsAhead);
    type.Field("follow", &ParticleSettings::followsObject);
    type.Field("unscaled", &ParticleSettings::isUnscaled);
    type.Field("sizeOverLife", &ParticleSettings::sizeOverLife);
    type.Field("colorOverLife", &ParticleSettings::colorOverLife);
}

void ParticleSystem::Play(ParticleScope scope) {
    for (const Ref<ParticleSystem>& system : SystemsIn(scope))
        system->BeginRound();
}

void ParticleSystem::Stop(ParticleScope scope) {
    for (const Ref<ParticleSystem>& system : SystemsIn(scope))
        system->isEmitting_ = false;
}

void ParticleSystem::Clear(ParticleScope scope) {
    for (const Ref<ParticleSystem>& system : SystemsIn(scope))
        system->particles_.clear();
}

void ParticleSystem::Emit(int count) {
    Emit(count, GetTransform().Position(), color);
}

void ParticleSystem::Emit(int count, Vector3 worldPosition, Color tint) {
    // The space of the birthplace is settled here, and AddQuads reads it back by the same flag.
    // Changing followsObject while particles are alive would misplace them.
    const Vector3 birthplace = followsObject ? GetTransform().InverseTransformPoint(worldPosition) : worldPosition;
    // What exceeds maxParticles is dropped, not put off: with 495 of 500 alive, Emit(20) adds 5.
    for (int left = std::min(count, maxParticles - ParticleCount()); left > 0; --left)
        particles_.push_back(NewParticle(birthplace, tint));
}

void ParticleSystem::AddQuads(Geometry& geometry) const {
    if (!sprite || particles_.empty()) return;
    // Birthplaces in the world are taken into the object's space because the mesh is later drawn
    // with LocalToWorld, which cancels this out. That is how particles stay behind when the object
    // moves.
    const Matrix4 toLocal = followsObject ? Matrix4() : GetTransform().WorldToLocal();
    for (const Particle& particle : particles_)
        AddQuad(geometry, particle, toLocal.MultiplyPoint(particle.birthplace).XY());
}

bool ParticleSystem::IsSeenBy(const Camera& camera) const {
    // With a CanvasParticles beside it the canvas draws the particles, and they would otherwise
    // appear twice.
    return !particles_.empty() && Renderer::IsSeenBy(camera) && !GetComponent<CanvasParticles>();
}

void ParticleSystem::Draw(DrawList& list) {
    geometry_.Clear();
    AddQuads(geometry_);
    // This also covers a missing sprite, for which AddQuads adds nothing, so the sprite can be
    // used below.
    if (geometry_.IsEmpty()) return;
    list.Add(geometry_, GetTransform().LocalToWorld(), Style(sprite->GetTexture().Get()));
}

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    if (playsOnEnable) BeginRound();
}

// Clearing the flag lets BeginRound start afresh at the next enable; it does nothing while the
// flag is set.
void ParticleSystem::OnDisable() {
    Renderer::OnDisable();
    isEmitting_ = false;
    particles_.clear();
}

void ParticleSystem::OnLateFrame() {
    if (!isEmitting_ && particles_.empty()) return;
    const float seconds = isUnscaled ? Time::UnscaledDeltaTime() : Time::DeltaTime();
    // Moving comes before emitting, so new particles are first shown at their starting point with
    // age 0.
    Move(seconds);
    if (isEmitting_) EmitWhatIsDue(seconds);
}

// The burst waits for the late update, by when whoever made the object has also put it in its place.
void ParticleSystem::BeginRound() {
    if (std::exchange(isEmitting_, true)) return;
    isBurstDue_ = true;
    roundTime_ = 0;
    owed_ = 0;
}

void ParticleSystem::Move(float seconds) {
    // Exponential decay slows by the same share however the time is cut into frames: a drag of 2
    // leaves about 37% of the speed after half a second, gravity aside.
    const float slowing = std::exp(-drag * seconds);
    for (Particle& particle : particles_) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + gravity * seconds) * slowing;
        particle.offset += particle.velocity * seconds;
        particle.turn += particle.spin * seconds;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

// Carries fractions over between frames: a rate of 21 earns 0.35 in a sixtieth of a second, so the
// third frame reaches 1.05, emits one and keeps 0.05. Without loops, the last frame counts just
// the time left in the round, so a long frame does not emit too many.
void ParticleSystem::EmitWhatIsDue(float seconds) {
    if (std::exchange(isBurstDue_, false)) Emit(burst);
    owed_ += rate * (loops ? seconds : std::min(seconds, duration - roundTime_));
    const int due = static_cast<int>(owed_);
    owed_ -= static_cast<float>(due);
    Emit(due);

    roundTime_ += seconds;
    if (roundTime_ < duration) return;
    // Keeping the overshoot holds looping rounds to their rhythm. A looping system has its next
    // burst due in the following update; otherwise both flags go off and the living particles fly
    // on.
    roundTime_ -= duration;
    isEmitting_ = isBurstDue_ = loops;
}

ParticleSystem::Particle ParticleSystem::NewParticle(Vector3 birthplace, Color tint) const {
    if (!palette.empty()) tint *= palette[Random::Range(0, static_cast<int>(palette.size()))];
    const Vector2 inBox{Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)};
    // The spread is centred on the direction: 90 with a spread of 40 gives headings from 70 to 110
    // degrees.
    const Vector2 heading = Heading(direction + spread * Random::Range(-0.5f, 0.5f));
    return {.birthplace = birthplace,
            .offset = Scale(inBox, box) + Random::InsideUnitCircle() * radius,
            .velocity = heading * speed.Draw(),
            .lifetime = lifetime.Draw(),
            .size = size.Draw(),
            .turn = turn.Draw(),
            .spin = spin.Draw(),
            .color = tint};
}

// Needs a sprite, which AddQuads has checked. A lifetime of 0 counts as fully lived, which avoids
// dividing by zero, and a size curve without keys leaves the size as it is.
void ParticleSystem::AddQuad(Geometry& geometry, const Particle& particle, Vector2 birthplace) const {
    const float life = particle.lifetime > 0 ? particle.age / particle.lifetime : 1;
    const float growth = sizeOverLife.Keys().empty() ? 1 : sizeOverLife.Evaluate(life);
    const float degrees = particle.turn + (pointsAhead ? SignedAngle(Vector2::Up(), particle.velocity) : 0);
    const Vector2 right = Heading(degrees) * (particle.size * growth);
    // A quarter turn of right, scaled by the sprite's proportions: a sprite 20 wide and 40 high
    // with size 1 becomes 1 wide and 2 high.
    const Vector2 up = Vector2(-right.y, right.x) * (sprite->Size().y / sprite->Size().x);
    const Color32 tint = particle.color * colorOverLife.Evaluate(life);

    const auto corner = [&, uv = sprite->UvRect(), centre = birthplace + particle.offset](float x, float y) {
        return Vertex{centre + right * (x - 0.5f) + up * (y - 0.5f), tint, uv.PointAt({x, y})};
    };
    geometry.AddQuad(corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0));
}

std::vector<Ref<ParticleSystem>> ParticleSystem::SystemsIn(ParticleScope scope) {
    if (scope == ParticleScope::Alone) return {this};
    // Inactive children are included, so Stop and Clear reach them as well.
    return GetComponentsInChildren<ParticleSystem>(Search::IncludeInactive);
}

} // namespace Engine
