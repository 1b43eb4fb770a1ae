#pragma once

#include "engine/object/Component.hpp"

/// Restarts the steps below its object: switches all of them off, and then on again in their order. When this component
/// wakes, it restarts only the steps that are switched on.
class SerialEnable final : public Component {
public:
    DESCRIBED(SerialEnable);

    void EnableAll() { Restart(SceneObject::Search::All); }

protected:
    void OnWake() override { Restart(SceneObject::Search::ActiveOnly); }

private:
    void Restart(SceneObject::Search search) const;
};
