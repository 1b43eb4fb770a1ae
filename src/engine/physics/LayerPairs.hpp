#pragma once
#include "engine/Engine.hpp"
#include "engine/physics/Collider.hpp"
#include <array>

/// Which layers pass through each other.
class LayerPairs {
public:
    static LayerPairs& Get() { return Engine::Get().Shared<LayerPairs>(); }
    Event<> onChanged;

    void Ignore(int a, int b, bool isIgnored)
    {
        SetBit(a, b, isIgnored);
        SetBit(b, a, isIgnored);
        onChanged();
    }
    bool Meet(int a, int b) const { return !(_ignored[a] >> b & 1); }
    bool Meet(const Collider& a, const Collider& b) const { return Meet(a.Owner().layer, b.Owner().layer); }

private:
    void SetBit(int layer, int other, bool value)
    {
        const std::uint32_t bit = 1u << other;
        _ignored[layer] = value ? _ignored[layer] | bit : _ignored[layer] & ~bit;
    }

    std::array<std::uint32_t, 32> _ignored{}; ///< for each layer, the layers that pass through it, as bits
};
