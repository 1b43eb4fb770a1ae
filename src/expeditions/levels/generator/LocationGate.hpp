#pragma once
#include "engine/object/Component.hpp"

/// A place below a `LocationGenerator` at which chance puts one of several templates, anew at each visit.
class LocationGate final : public Component {
public:
    DESCRIBED(LocationGate);
    struct LevelGateInfo {
        std::vector<Ref<SceneObject>> GateTemplates;
        DESCRIBED(LevelGateInfo);
    };

    void Generate(int level);

private:
    std::vector<LevelGateInfo> _levelGates; ///< by layout; it is empty in those beyond the list
};
