#pragma once
// The root of everything that others refer to: scene objects, components, data assets and shared run-time objects.
//
// An object is either shared or owned. A shared one is made by New and lives until its last Ref is gone. An owned one
// belongs to a scene, to the asset store or to whatever holds it as a member; references don't keep it, and read as
// none once it is destroyed. All of this is for the main thread only.

#include <cstddef>
#include <cstdint>
#include <string>
#include <typeinfo>

namespace Engine {

class Object;

// What references know of an object. It outlives the object for as long as any of them remains.
struct Life {
    Object* object = nullptr;     // Null once the object is destroyed.
    std::uint32_t references = 0; // Refs; they keep a shared object alive.
    std::uint32_t observers = 1;  // WeakRefs, and the object itself.
    std::uint32_t pins = 0;       // Running coroutines; they keep the memory of a destroyed object.
    bool isShared = false;

    void Retain() noexcept { ++references; }
    void Release() noexcept {
        if (--references == 0) OnLastReferenceGone();
    }
    void Observe() noexcept { ++observers; }
    void StopObserving() noexcept;

private:
    void OnLastReferenceGone() noexcept;
};

class Object {
public:
    Object() noexcept;
    virtual ~Object();

    // A copy is another object: it takes over neither the identity nor the references.
    Object(const Object&) noexcept : Object() {}
    Object& operator=(const Object&) noexcept { return *this; }

    // The name of the object's own class, without namespaces.
    const std::string& TypeName() const;
    virtual std::string ToString() const;

    // Code that runs inside an object, a task for one, may find that the object was destroyed meanwhile.
    bool IsDestroyed() const noexcept { return life_ && !life_->object; }

    Life& GetLife() const { return life_ ? *life_ : BeginLife(); }

    // How many objects there are in memory, so that tests can find leaks.
    static std::size_t CountInMemory();

private:
    Life& BeginLife() const;

    mutable Life* life_ = nullptr; // Made when somebody first refers to the object.
};

// Destroyed objects wait here until no code can be running inside them.
namespace Graveyard {

// From now on every reference to the object reads as none. The graveyard owns it.
void Bury(Object& object);

// Frees what no coroutine has pinned. The frame loop calls it between frames.
void FreeUnpinned();
void FreeAll();

} // namespace Graveyard

[[noreturn]] void ThrowNullReference(const std::type_info& pointerType);

} // namespace Engine
