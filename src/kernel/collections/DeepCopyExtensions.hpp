#pragma once
#include "engine/object/Copier.hpp"

class DeepCopyExtensions {
public:
    /// Copies a record, an owned object or a list of them. The copy shares nothing but what others own, such as assets.
    template <class T> static T DeepCopy(const T& original) { return Copier().CopyValue(original); }
};
