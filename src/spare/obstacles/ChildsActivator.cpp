#include "engine/object/Component.hpp"

/// Switches its children one after the other, the next at each call.
class ChildsActivator final : public Component {
public:
    DESCRIBED(ChildsActivator);

    void ActivateNextChild(bool enable)
    {
        if (_index < 0 || _index >= int(_children.size())) return;
        const Ref<SceneObject> current = _children[std::size_t(_index++)];
        for (const Ref<SceneObject>& child : _children)
            if (child && (child == current || _onlyCurrentActivate))
                child->SetActive(child == current ? enable : !enable);
    }

protected:
    void OnWake() override
    {
        for (const auto& child : Owner().GetChildren()) _children.push_back(child.get());
    }

private:
    bool _onlyCurrentActivate = false; ///< all others are switched the other way
    int _index = 0;

    std::vector<Ref<SceneObject>> _children;
};
DESCRIBE(ChildsActivator)
{
    FIELDS(_onlyCurrentActivate, _index);
    OPERATIONS(ActivateNextChild);
}
