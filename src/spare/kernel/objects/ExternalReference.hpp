#pragma once
#include "kernel/services/DiNodeExternal.hpp"

enum class ReferenceType : int { Reference, External };
ENUM_NAMES(ReferenceType, Reference, External)

/// An authored field that holds either an object, or the key with which `DiNodeExternal` finds the object.
template <class T> class ExternalReference {
public:
    DESCRIBED(ExternalReference);

    /// Looks for the object at each call until the object is found. Later calls return the same object.
    T* GetValue() const
    {
        if (_type == ReferenceType::Reference) return _value.Get();
        if (!_catchedValue) _catchedValue = DiNodeExternal::Get<T>(_key);
        return _catchedValue.Get();
    }

private:
    ReferenceType _type = ReferenceType::Reference;
    Ref<T> _value;
    std::string _key{DiNodeExternal::DefaultDependencyName};

    mutable Ref<T> _catchedValue;
};
template <class T> void ExternalReference<T>::Describe(TypeBuilder<ExternalReference>& type)
{
    FIELDS(_type, _value, _key);
}
