#pragma once

#include "engine/object/Component.hpp"

class Group;

/// Dims all but the villager counter for a while. Found through `DiNodeExternal`.
class UIMaskVillagerCount final : public Component {
public:
    DESCRIBED(UIMaskVillagerCount);

    void Show();
    void Hide();

private:
    Ref<Group> _panel;
};
