#pragma once

#include "engine/object/Component.hpp"

/// Switches the steps below its object off, and then on again in their order. `EnableAll` also switches on the steps
/// that were off before.
class SerialEnable final : public Component {
public:
    DESCRIBED(SerialEnable);

    void EnableAll() { Restart(SceneObject::Search::All); }

protected:
    void OnWake() override { Restart(SceneObject::Search::ActiveOnly); }

private:
    void Restart(SceneObject::Search search) const;
};
