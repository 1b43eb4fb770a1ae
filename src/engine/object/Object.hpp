#pragma once
#include <cstdint>
#include <string>
#include <vector>

class TypeInfo;

/// Base of scene objects, components, assets and conditions. A `Ref` can refer to them, and they can subscribe to
/// events and own routines and tweens. No id is ever used twice, so a `Ref` notices when its object has ended.
class Object {
public:
    Object();
    Object(const Object&) = delete; // copies are made through the description of the class
    Object& operator=(const Object&) = delete;
    virtual ~Object();
    static void* operator new(std::size_t size);
    static void operator delete(void* memory, std::size_t size);

    /// The name by which log messages call this object.
    virtual std::string DebugName() const;
    /// The description of the most derived class.
    const TypeInfo& GetType() const;
    /// A number that, unlike the address, is never given to another object.
    std::uint64_t GetId() const { return std::uint64_t(_generation) << 32 | _slot; }

protected:
    /// From now on every `Ref` to this object reads as none; its memory may live on for a while.
    void EndIdentity();

private:
    template <class T> friend class Ref;
    friend class Copier;
    friend void EndOwned(Object* held);

    struct Slot {
        std::uint32_t generation = 0;
        Object* copy = nullptr; ///< the object's copy, while a `Copier` is at work
    };
    struct SlotTable;
    static SlotTable& Table();
    static inline Slot* slots = nullptr;

    std::uint32_t _slot;
    std::uint32_t _generation;
};
