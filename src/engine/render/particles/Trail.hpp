#pragma once
#include "engine/render/Visual.hpp"
#include "engine/time/Gradient.hpp"
#include <deque>

/// A ribbon that the object leaves behind it on its way: the swing of a tool, the track of a wheel.
class Trail final : public Visual {
public:
    DESCRIBED(Trail);
    float GetLifetime() const { return _lifetime; }
    void Clear() { _places.clear(); }

protected:
    void OnDisabled() override;
    void OnAfterFrame() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    // Authored
    float _lifetime = 0.3f;      ///< seconds for which each place of the trail can be seen
    float _width = 0.2f;         ///< metres, at the object
    float _endWidth = 0;         ///< metres, at the end that is about to fade
    float _shortestStep = 0.05f; ///< metres between two places
    Gradient _colors;            ///< from the object to the end that is about to fade
    bool _addsLight = false;

    struct Place {
        Vector3 position;
        double time;
    };
    std::deque<Place> _places; ///< the oldest first
};
