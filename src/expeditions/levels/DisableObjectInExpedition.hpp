#pragma once
#include "engine/object/Component.hpp"

class ExpeditionData;

/// Switches its object off in levels where it does not belong. In a piece of a level (see `LocationChunk`) this happens
/// before the piece wakes, elsewhere in the first frame.
class DisableObjectInExpedition final : public Component {
public:
    DESCRIBED(DisableObjectInExpedition);

    /// `name`: key of the level's event, as in `ExpeditionData`; empty = the active event.
    void DisableObject(const std::string& name);

protected:
    void OnFirstFrame() override;

private:
    Ref<ExpeditionData> _expeditionData;
    /// True: the object is off during the events in `_expeditionNames`. False: it is on only then.
    bool _disableOnLevel = false;
    std::vector<std::string> _expeditionNames;

    bool _isAsked = false;
};
