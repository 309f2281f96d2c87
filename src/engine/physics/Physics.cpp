/*
 * Runs the simulation on one shared World, where a collider goes by the shape number that the
 * sweep gives it. Contact changes from the sweep become notices in a queue, and the queue is
 * worked off by calling handlers. A step does this last; removing a collider does it at once, even
 * from inside a handler.
 */
#include "engine/physics/Physics.h"

#include "engine/base/Logger.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Sweep.h"

namespace Engine::Physics {
namespace {

// What one side of a contact is to be told. Either collider may be destroyed while the notice
// waits, hence the Refs, and the kind is noted now because the flag may change before delivery.
struct Notice {
    Ref<Collider> listener, other;
    Sweep::Change change;
    bool isTrigger;
};

struct World {
    Sweep sweep;
    LayerRules rules;
    std::vector<Body*> bodies;
    std::vector<Collider*> colliders; // By shape; null where none is.
    std::vector<Sweep::ContactChange> changes;
    std::vector<Notice> notices;
    std::size_t nextNotice = 0;
    std::uint64_t stepCount = 0;
};

// Never destroyed: colliders may leave it while the program ends.
World& world = *new World;

template <class Visit> void ForEachCollider(Visit visit) {
    for (int shape = 0; shape < std::ssize(world.colliders); ++shape)
        if (Collider* collider = world.colliders[shape]) visit(shape, *collider);
}

Sweep::Shape ShapeOf(const Collider& collider) {
    const Body* body = collider.AttachedBody().Get();
    // Without a body the mobility is 0, as for a kinematic one.
    return {collider.WorldArea(), collider.GetObject().Layer(), collider.IsTrigger(), body,
            body ? body->Mobility() : 0};
}

// Both colliders must still be in the table, so Remove calls this before it clears the slot.
void QueueNotices() {
    for (const auto& [change, first, second] : world.changes) {
        Collider *a = world.colliders[first], *b = world.colliders[second];
        // One trigger is enough to make the whole contact a trigger's, for both sides.
        const bool isTrigger = a->IsTrigger() || b->IsTrigger();
        world.notices.push_back({a, b, change, isTrigger});
        world.notices.push_back({b, a, change, isTrigger});
    }
    world.changes.clear();
}

template <class Handler> void Tell(const Notice& notice, void (Handler::*method)(Collider&)) {
    // Checked again for each handler, since the one before may have destroyed the next or the
    // other collider.
    for (const Ref<Handler>& handler : notice.listener->GetComponents<Handler>())
        if (handler && notice.other) Logger::Guard([&] { (*handler.*method)(*notice.other); }, handler.AsObject());
}

// A handler may switch colliders off, which comes back here. The inner call then works off the same queue, so that no
// exit overtakes its enter.
void DeliverNotices() {
    while (world.nextNotice < world.notices.size()) {
        // Taken out and counted before any handler runs, as an inner call may grow the queue and
        // has to go on behind this notice. If notice 0 of 4 switches a collider off, its exits
        // become 4 and 5; the inner call delivers 1 to 5 and clears the queue, and the outer loop
        // then ends.
        const Notice notice = std::move(world.notices[world.nextNotice++]);
        if (!notice.listener) continue;
        const bool began = notice.change == Sweep::Change::Began;
        if (notice.isTrigger)
            Tell(notice, began ? &ITriggerHandler::OnTriggerEnter : &ITriggerHandler::OnTriggerExit);
        else
            Tell(notice, began ? &ICollisionHandler::OnCollisionEnter : &ICollisionHandler::OnCollisionExit);
    }
    world.notices.clear();
    world.nextNotice = 0;
}

} // namespace

void OverlapCircle(Vector2 center, float radius, std::vector<Ref<Collider>>& found) {
    ForEachCollider([&](int, Collider& collider) {
        // The area is worked out afresh, so the answer follows moves made since the last step.
        if (collider.WorldArea().Touches(Area::Circle(center, radius))) found.emplace_back(&collider);
    });
}

void OverlapPoint(Vector2 point, std::vector<Ref<Collider>>& found) {
    OverlapCircle(point, 0, found);
}

void Rules(const LayerRules& rules) {
    world.rules = rules;
}

// The pushes that one step finds are carried out by the next, together with that one's movement.
void Step(float seconds) {
    ++world.stepCount;
    for (Body* body : world.bodies)
        body->Advance(seconds);
    // A pass of its own, after all bodies have moved, so that the sweep compares areas of the same
    // moment.
    ForEachCollider([](int shape, Collider& collider) { world.sweep.Place(shape, ShapeOf(collider)); });
    world.sweep.Update(world.rules, world.changes);
    ForEachCollider([](int shape, Collider& collider) {
        const Vector2 push = world.sweep.PushOn(shape);
        // Pushes on several colliders of one body add up there; a wall's is dropped.
        if (push != Vector2::Zero() && collider.AttachedBody()) collider.AttachedBody()->Push(push);
    });
    // Handlers run once the sweep and the pushes are done, so that colliders they add or remove
    // cannot disturb a pass over the table.
    QueueNotices();
    DeliverNotices();
}

std::uint64_t StepCount() {
    return world.stepCount;
}

void Add(Body& body) {
    world.bodies.push_back(&body);
}

void Remove(Body& body) {
    std::erase(world.bodies, &body);
}

int Add(Collider& collider) {
    const int shape = world.sweep.Add();
    // The number is either in the table already or one past its end, so one new slot is enough.
    if (shape == std::ssize(world.colliders)) world.colliders.emplace_back();
    world.colliders[shape] = &collider;
    return shape;
}

void Remove(int shape) {
    world.sweep.Remove(shape, world.changes);
    QueueNotices();
    // Cleared after queueing, which needs the pointer, and before delivery, so that a handler's
    // overlap query no longer finds the collider.
    world.colliders[shape] = nullptr;
    DeliverNotices();
}

} // namespace Engine::Physics
