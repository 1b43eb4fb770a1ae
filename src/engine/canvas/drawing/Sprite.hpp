#pragma once
#include "engine/object/Asset.hpp"

/// A picture of the interface, made of layers that fit themselves to any size.
class Sprite final : public Asset {
public:
    DESCRIBED(Sprite);

    /// Of an element that takes the sprite's own size or keeps its proportions; canvas units.
    Vector2 GetSize() const { return _size; }

private:
    Vector2 _size{64, 64};
};
