#pragma once
#include "engine/object/Component.hpp"

/// Marks the object below which interface stands that is made while the game runs.
class RuntimeUI final : public Component {
public:
    DESCRIBED(RuntimeUI);
    static SceneObject* GetParent(); ///< none in a scene without such an object

protected:
    void OnWake() override;
};
