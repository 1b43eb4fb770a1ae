/*
 * Keeps one table for each of the two key types, shared through the engine, that leads from a key
 * to its object. A container enters its two lists when it wakes, and the static methods read the
 * tables through FindEntryOfKey. Nothing is taken out when a container ends; its entries merely
 * stop counting, because each remembers the container that made it.
 */
#include "kernel/world/KeyReferenceContainer.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(KeyReferenceAsset) {}
DESCRIBE(KeyReferenceContainer) { FIELDS(_keyReferences, _keyAssetReferences); }

namespace {
template <class Key> struct KnownReferences {
    struct Known {
        Ref<KeyReferenceContainer> container; ///< the reference holds only while this exists
        Ref<Object> object;
    };
    std::unordered_map<Key, Known> byKey;
};
}

void KeyReferenceContainer::OnWake()
{
    Register(_keyReferences);
    Register(_keyAssetReferences);
}

template <class Key>
void KeyReferenceContainer::Register(const EngineSerializedDictionary<Key, Ref<Object>>& references)
{
    for (int i = 0; i < references.Count(); ++i) {
        // A new key gets an empty entry here, whose missing container lets it be filled below. The
        // entry of an ended container is overwritten in the same way, while a living one keeps its
        // key and the second claim is only logged.
        auto& known = Engine::Get().Shared<KnownReferences<Key>>().byKey[references.Keys()[i]];
        if (known.container)
            Log::Error("Another object has the key of " + references.Values()[i]->DebugName(), this);
        else
            known = {this, references.Values()[i]};
    }
}

template <class Key> static const Ref<Object>* FindEntryOfKey(const Key& key)
{
    const auto& byKey = Engine::Get().Shared<KnownReferences<Key>>().byKey;
    const auto found = byKey.find(key);
    // Gives the reference and not the object, so that Knows can still say yes when Find has no
    // object left to return.
    return found != byKey.end() && found->second.container ? &found->second.object : nullptr;
}

template <class Key> static Object* FindKnown(const Key& key)
{
    const Ref<Object>* const known = FindEntryOfKey(key);
    return known ? known->Get() : nullptr;
}

Object* KeyReferenceContainer::Find(KeyReferenceType key) { return FindKnown(key); }
Object* KeyReferenceContainer::Find(const Ref<KeyReferenceAsset>& key) { return key ? FindKnown(key) : nullptr; }
bool KeyReferenceContainer::Knows(KeyReferenceType key) { return FindEntryOfKey(key); }
bool KeyReferenceContainer::Knows(const Ref<KeyReferenceAsset>& key) { return key && FindEntryOfKey(key); }
