#pragma once
#include "engine/object/Object.hpp"
#include "engine/object/Ref.hpp"
#include <vector>

class Model;

/// Builds the meshes of all models ahead of their use, some in each frame from the first on. So that work is done
/// behind the loading screen, and not when something comes into view. Only for a game that is drawn.
class ModelWarmUp final : public Object {
public:
    ModelWarmUp();
    std::string DebugName() const override { return "ModelWarmUp"; }

private:
    void BuildSome();

    std::vector<Ref<Model>> _waiting;
};
