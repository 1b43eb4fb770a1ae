#include "engine/object/Component.hpp"

/// Switches other objects on together with its own.
class SetActiveOnEnable final : public Component {
public:
    DESCRIBED(SetActiveOnEnable);

protected:
    void OnEnabled() override { SetTargetsActive(true); }
    void OnDisabled() override
    {
        if (_notActiveOnDisable) SetTargetsActive(false);
    }

private:
    void SetTargetsActive(bool value)
    {
        for (const Ref<SceneObject>& target : _targets)
            if (target) target->SetActive(value);
    }

    std::vector<Ref<SceneObject>> _targets;
    bool _notActiveOnDisable = false; ///< switches them off together with its own, too
};
DESCRIBE(SetActiveOnEnable) { FIELDS(_targets, _notActiveOnDisable); }
