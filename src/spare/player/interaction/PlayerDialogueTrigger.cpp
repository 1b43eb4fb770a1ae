#include "engine/object/Component.hpp"
#include "spare/player/interaction/Player_Interactable_Behaviour_Button.hpp"

/// Says with which button, and from how far, the player would talk to somebody. It does nothing itself.
class PlayerDialogueTrigger final : public Component {
public:
    DESCRIBED(PlayerDialogueTrigger);

private:
    Ref<Player_Interactable_Behaviour_Button> _buttonTemplate;
    float _radius = 4; ///< metres
    LayerMask _layerMask;
};
DESCRIBE(PlayerDialogueTrigger) { FIELDS(_buttonTemplate, _radius, _layerMask); }
