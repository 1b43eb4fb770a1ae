#pragma once
#include "engine/object/Event.hpp"

/// Something with a value that a progress bar can show.
class IProgressBarValue {
public:
    virtual ~IProgressBarValue() = default;
    virtual float Value() const = 0; ///< 0 to 1
    Event<float> onValueChanged;
};
