#pragma once

#include "engine/object/Component.hpp"

/// Destroys its object some time after `SetDestroyDelay` was called.
class DestroyDelayed final : public Component {
public:
    DESCRIBED(DestroyDelayed);

    void SetDestroyDelay(float delay) { Owner().DestroyAfter(delay); } ///< seconds
};
