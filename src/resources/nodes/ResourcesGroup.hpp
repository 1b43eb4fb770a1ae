#pragma once
#include "engine/object/Component.hpp"

class ExtractableResource;
class ExtractableResourceSpawn;

/// Watches the nodes and spawns below it, and tells when none of them stands any more.
class ResourcesGroup final : public Component {
public:
    DESCRIBED(ResourcesGroup);
    static constexpr int order = -3;

    /// Tells whether the group is done. The nodes have not read their records yet: if those say felled, it completes a
    /// moment later.
    SceneEvent<bool> OnGroupInit;
    SceneEvent<> OnGroupCompleted; ///< each time that the last one falls

protected:
    void OnFirstFrame() override;

private:
    void OnResourceExtracted();
    bool IsDone() const;

    std::vector<Ref<ExtractableResource>> _resources;
    std::vector<Ref<ExtractableResourceSpawn>> _spawns;
};
