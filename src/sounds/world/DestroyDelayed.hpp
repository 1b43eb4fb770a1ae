#pragma once

#include "engine/object/Component.hpp"

/// Ends its object some time after it was told to.
class DestroyDelayed final : public Component {
public:
    DESCRIBED(DestroyDelayed);

    void SetDestroyDelay(float delay) { Owner().DestroyAfter(delay); } ///< seconds
};
