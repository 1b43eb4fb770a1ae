#pragma once
#include "engine/object/Copier.hpp"

class DeepCopyExtensions {
public:
    /// Copies a record, an owned object or a list of them. Things that others own, such as assets, are not copied: the
    /// copy refers to the same ones.
    template <class T> static T DeepCopy(const T& original) { return Copier().CopyValue(original); }
};
