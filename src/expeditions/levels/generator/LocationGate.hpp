#pragma once
#include "engine/object/Component.hpp"

/// Puts a random template at its place, chosen anew at each visit. Stands below a `LocationGenerator`.
class LocationGate final : public Component {
public:
    DESCRIBED(LocationGate);
    struct LevelGateInfo {
        std::vector<Ref<SceneObject>> GateTemplates;
        DESCRIBED(LevelGateInfo);
    };

    void Generate(int level);

private:
    std::vector<LevelGateInfo> _levelGates; ///< one for each layout; without an entry the place stays empty
};
