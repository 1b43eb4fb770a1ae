#pragma once
#include "engine/object/Component.hpp"

/// Marks the parent object for windows and other parts of the interface that are made while the game runs.
class RuntimeUI final : public Component {
public:
    DESCRIBED(RuntimeUI);
    static SceneObject* GetParent(); ///< none in a scene without such an object

protected:
    void OnWake() override;
};
