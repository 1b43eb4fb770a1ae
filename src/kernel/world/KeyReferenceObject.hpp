#pragma once
#include "engine/object/SceneObject.hpp"
#include "kernel/world/KeyReferenceContainer.hpp"

enum class RefType : int { Reference, Key, Asset };
ENUM_NAMES(RefType, Reference, Key, Asset)

/// An authored field that names an object of a scene, directly or by a key. With a key, even an asset can refer to an
/// object of a scene.
template <class T> class KeyReferenceObject {
public:
    DESCRIBED(KeyReferenceObject);

    /// The named object; none while no scene has it. T may be a component of that object.
    T* Reference() const
    {
        if (_refType == RefType::Asset) _obj = KeyReferenceContainer::Find(_asset);
        if (_refType == RefType::Key && !_obj) _obj = KeyReferenceContainer::Find(_type);
        return FindIn<T>(_obj.Get());
    }
    /// Whether a scene has the key, but the object has ended.
    bool IsGone() const
    {
        const bool isKnown = _refType == RefType::Asset
                                 ? KeyReferenceContainer::Knows(_asset)
                                 : _refType == RefType::Key && KeyReferenceContainer::Knows(_type);
        return isKnown && !Reference();
    }
    RefType ReferenceType() const { return _refType; }
    void SetRefType(RefType refType) { _refType = refType; }
    KeyReferenceType KeyType() const { return _type; }
    void SetType(KeyReferenceType type) { _type = type; }

private:
    RefType _refType = RefType::Reference;
    mutable Ref<Object> _obj; ///< the object that the author named, or the one that the key found last
    KeyReferenceType _type{};
    Ref<KeyReferenceAsset> _asset;
};
template <class T> void KeyReferenceObject<T>::Describe(TypeBuilder<KeyReferenceObject>& type)
{
    FIELDS(_refType, _obj, _type, _asset);
}
