#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Routine.hpp"
#include <deque>
#include <unordered_set>

class Model;

/// Builds meshes on other threads ahead of their use, in the order in which scenes and templates have named their
/// models. This way the work is done behind the loading screen, and not when something comes into view. A game without
/// a window does not need this.
class ModelWarmUp final : public Object {
public:
    static inline Event<const Model&> onModelNamed;

    ModelWarmUp();
    ~ModelWarmUp() override;
    std::string DebugName() const override { return "ModelWarmUp"; }

private:
    void Add(const Model& model);
    Routine BuildWhatWaits();

    std::unordered_set<const Model*> _known;
    std::deque<Ref<const Model>> _waiting;
    int _builders = 0; ///< how many `BuildWhatWaits` are running
};
