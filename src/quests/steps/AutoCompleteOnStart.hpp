#pragma once
#include "engine/object/Component.hpp"

/// Passes the quest step on the same object, three frames after the step began.
class AutoCompleteOnStart final : public Component {
public:
    DESCRIBED(AutoCompleteOnStart);

protected:
    void OnFirstFrame() override { StartRoutine(Skip()); }

private:
    Routine Skip();
};
