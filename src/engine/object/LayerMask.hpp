#pragma once

/// A set of layers. Content writes it as a list of layer names, or as "All".
struct LayerMask {
    int bits = ~0;

    constexpr bool operator==(const LayerMask&) const = default;
    constexpr bool Contains(int layer) const { return bits >> layer & 1; }
    static constexpr LayerMask Only(int layer) { return {1 << layer}; }
};
