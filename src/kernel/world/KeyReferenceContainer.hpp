#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Component.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "kernel/world/KeyReferenceType.hpp"

/// An authored key for an object in a scene. It does the same as a value of `KeyReferenceType`, but needs no change in
/// code.
class KeyReferenceAsset final : public Asset {
public:
    DESCRIBED(KeyReferenceAsset);
};

/// Lets code and assets find objects of its scene by keys, as long as the scene lasts. See `KeyReferenceObject`.
class KeyReferenceContainer final : public Component {
public:
    DESCRIBED(KeyReferenceContainer);
    static constexpr int order = -1100;

    // These look in all scenes, and give none when no scene has the key
    static Object* Find(KeyReferenceType key);
    static Object* Find(const Ref<KeyReferenceAsset>& key);
    // Whether a scene has the key. Stays true when the object has ended
    static bool Knows(KeyReferenceType key);
    static bool Knows(const Ref<KeyReferenceAsset>& key);

protected:
    void OnWake() override;

private:
    template <class Key> void Register(const EngineSerializedDictionary<Key, Ref<Object>>& references);

    EngineSerializedDictionary<KeyReferenceType, Ref<Object>> _keyReferences;
    EngineSerializedDictionary<Ref<KeyReferenceAsset>, Ref<Object>> _keyAssetReferences;
};
