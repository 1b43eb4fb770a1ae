#pragma once
#include "engine/data/Assets.hpp"
#include "engine/data/Templates.hpp"

/// An authored path to something that is only loaded when it is needed.
class ResourcesReference {
public:
    DESCRIBED(ResourcesReference);
    ResourcesReference() = default;
    explicit ResourcesReference(std::string assetPath) : _assetPath(std::move(assetPath)) {}

    const std::string& AssetPath() const { return _assetPath; }
    bool IsValid() const { return !_assetPath.empty(); }

private:
    std::string _assetPath;
};

class ResourcesAssetReference final : public ResourcesReference {
public:
    DESCRIBED(ResourcesAssetReference);
    using ResourcesReference::ResourcesReference;
    /// None when the path leads to no asset of class T.
    template <class T> T* LoadAsset() const { return Assets::Find<T>(AssetPath()); }
};

class ResourcesTemplateReference final : public ResourcesReference {
public:
    DESCRIBED(ResourcesTemplateReference);
    using ResourcesReference::ResourcesReference;
    /// T: `SceneObject`, or a component of the template's root.
    template <class T> T* LoadAsset() const { return FindIn<T>(Templates::Find(AssetPath())); }
};
