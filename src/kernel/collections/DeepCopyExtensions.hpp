#pragma once
#include "engine/object/Copier.hpp"

class DeepCopyExtensions {
public:
    /// Of a record, an owned object or a list of them: the copy shares nothing but what others own, such as assets.
    template <class T> static T DeepCopy(const T& original) { return Copier().CopyValue(original); }
};
