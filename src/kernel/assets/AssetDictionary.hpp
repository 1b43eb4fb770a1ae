/*
 * Maps names to objects of one kind. The template does all the storing and finding; the concrete
 * classes at the end only fix the kind and add a description of their own, so that each can be an
 * asset type.
 */
#pragma once
#include "engine/object/Asset.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"

class MaterialAsset;
class ParticleSystem;
class RenderTexture;
class SceneObject;
class Sprite;

/// Finds things of one kind, such as sprites, by names that the game gives them.
template <class T> class AssetDictionary : public Asset {
public:
    /// Throws std::out_of_range when there is no such key.
    T& operator[](const std::string& key) const
    {
        const Ref<T>* found = dictionary.Find(key);
        if (!found) throw std::out_of_range(name + " has no " + key);
        // The first star yields the `Ref`, the second its object, so an entry that exists must
        // also refer to something.
        return **found;
    }
    // Stores a reference to `value`, not a copy of it.
    void Set(const std::string& key, T& value) { dictionary[key] = &value; }

protected:
    // Protected rather than private, because the derived classes name it in their own `DESCRIBE`
    // blocks.
    EngineSerializedDictionary<std::string, Ref<T>> dictionary;
};

class SceneObjectDictionarySO final : public AssetDictionary<SceneObject> {
public:
    DESCRIBED(SceneObjectDictionarySO);
};
class MaterialDictionarySO final : public AssetDictionary<MaterialAsset> {
public:
    DESCRIBED(MaterialDictionarySO);
};
class ParticleSystemDictionarySO final : public AssetDictionary<ParticleSystem> {
public:
    DESCRIBED(ParticleSystemDictionarySO);
};
class SpriteDictionarySO final : public AssetDictionary<Sprite> {
public:
    DESCRIBED(SpriteDictionarySO);
};
class TextureDictionarySO final : public AssetDictionary<RenderTexture> {
public:
    DESCRIBED(TextureDictionarySO);
};
