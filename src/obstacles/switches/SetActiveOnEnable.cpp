#include "engine/object/Component.hpp"

/// Switches its `_targets` on when its own object is switched on.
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
    bool _notActiveOnDisable = false; ///< switches them off when its own object is; false: they stay on
};
DESCRIBE(SetActiveOnEnable) { FIELDS(_targets, _notActiveOnDisable); }
