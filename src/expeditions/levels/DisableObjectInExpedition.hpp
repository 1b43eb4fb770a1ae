#pragma once
#include "engine/object/Component.hpp"

class ExpeditionData;

/// Switches its object off in levels where it does not belong, before the player sees it.
class DisableObjectInExpedition final : public Component {
public:
    DESCRIBED(DisableObjectInExpedition);

    /// `name`: key of the event to which the level belongs (see `ExpeditionData`); empty = the active event.
    void DisableObject(const std::string& name);

protected:
    void OnFirstFrame() override;

private:
    Ref<ExpeditionData> _expeditionData;
    /// True: the object is off in the levels of the events in `_expeditionNames`. False: it is on only there.
    bool _disableOnLevel = false;
    std::vector<std::string> _expeditionNames;

    bool _isAsked = false;
};
