#pragma once
#include "engine/object/Event.hpp"
#include "engine/object/Routine.hpp"
#include <deque>
#include <unordered_set>

class Model;

/// Builds the meshes of models on other threads, behind the loading screen. Otherwise the game would stop for a moment
/// when a model first comes into view. Models are built in the order in which scenes and templates name them, and those
/// that only icons show once a scene is open. Not needed without a window.
class ModelWarmUp final : public Object {
public:
    static inline Event<const Model&> onModelNamed;

    ModelWarmUp();
    ~ModelWarmUp() override;
    std::string DebugName() const override { return "ModelWarmUp"; }

private:
    void Add(const Model& model);
    Routine BuildWhatWaits();
    Routine BuildIcons(); ///< one after the other, while he plays already
    static Routine Build(Ref<const Model> model);

    std::unordered_set<const Model*> _known;
    std::deque<Ref<const Model>> _waiting;
    int _builders = 0; ///< how many `BuildWhatWaits` routines are running
};
