#pragma once
#include "engine/object/Component.hpp"

/// Passes the quest step beside it three frames after it began.
class AutoCompleteOnStart final : public Component {
public:
    DESCRIBED(AutoCompleteOnStart);

protected:
    void OnFirstFrame() override { StartRoutine(Skip()); }

private:
    Routine Skip();
};
