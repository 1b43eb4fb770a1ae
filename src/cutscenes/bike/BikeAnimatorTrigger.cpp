#include "engine/object/Component.hpp"

/// Turns the moments of the bike's clips into events that the scene binds, such as the stop of a cutscene.
class BikeAnimatorTrigger final : public Component {
public:
    DESCRIBED(BikeAnimatorTrigger);
    void OnEnterEnd1() { _onEnterEnd1(); }
    void OnEnterEnd2() { _onEnterEnd2(); }
    void OnCustomEvent1() { _onCustomEvent1(); }
    void OnExitEnd() { _onExitEnd(); }

private:
    SceneEvent<> _onEnterEnd1, _onEnterEnd2, _onCustomEvent1, _onExitEnd;
};
DESCRIBE(BikeAnimatorTrigger)
{
    FIELDS(_onEnterEnd1, _onEnterEnd2, _onCustomEvent1, _onExitEnd);
    OPERATIONS(OnEnterEnd1, OnEnterEnd2, OnCustomEvent1, OnExitEnd);
}
