#pragma once
#include "engine/object/Component.hpp"

class ExpeditionData;

/// Takes its object out of the levels to which it does not belong. In a piece the slot asks it before that wakes; any
/// other decides in its first frame.
class DisableObjectInExpedition final : public Component {
public:
    DESCRIBED(DisableObjectInExpedition);

    /// An empty name stands for the event that is active.
    void DisableObject(const std::string& name);

protected:
    void OnFirstFrame() override;

private:
    Ref<ExpeditionData> _expeditionData;
    bool _disableOnLevel = false; ///< it is missing in the events listed; otherwise it is only in those
    std::vector<std::string> _expeditionNames;

    bool _isAsked = false;
};
