#pragma once
#include "engine/object/Component.hpp"

class CraftPackSequenceConfig;

/// Shows `_content` only while craft packs are on offer.
class UpdateStateCraftPack final : public Component {
public:
    DESCRIBED(UpdateStateCraftPack);

    void UpdateEnable();

protected:
    void OnEnabled() override { UpdateEnable(); }
    void OnFirstFrame() override { UpdateEnable(); }

private:
    /// True: shows `_content` even before a quest has switched the offer on.
    bool _checkOnlyEnable = false;
    Ref<CraftPackSequenceConfig> _config;
    Ref<SceneObject> _content;
};
