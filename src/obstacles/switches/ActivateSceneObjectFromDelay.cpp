/*
 * Sets a delayed switch for one object or for a whole list.
 */
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

/// Switches objects on, or off, some time after it is asked to.
class ActivateSceneObjectFromDelay final : public Component {
public:
    DESCRIBED(ActivateSceneObjectFromDelay);

    void Activate(SceneObject* object)
    {
        // Each call starts a delay of its own. `_enable` is read when that ends, not now, and a
        // target gone by then is skipped.
        Tween::Call(*this, _dealy, [this, target = Ref(object)] {
            if (target) target->SetActive(_enable);
        });
    }
    void ActivateList()
    {
        for (const Ref<SceneObject>& object : _list) Activate(object.Get());
    }

private:
    bool _enable = true;
    float _dealy = 4; ///< seconds
    std::vector<Ref<SceneObject>> _list;
};
DESCRIBE(ActivateSceneObjectFromDelay)
{
    FIELDS(_enable, _dealy, _list);
    OPERATIONS(Activate, ActivateList);
}
