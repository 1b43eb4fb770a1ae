#pragma once
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "config/tables/RuntimeConfigImporter.hpp"
#include "engine/object/Component.hpp"

/// Brings the remote game configuration into the game, before the objects of its scene wake.
class RemoteConfigs final : public Component {
public:
    DESCRIBED(RemoteConfigs);
    static constexpr int order = -900;

protected:
    void OnWake() override;

private:
    std::vector<std::shared_ptr<RuntimeConfigImporter>> _configs; ///< imported in this order

    std::shared_ptr<RemoteConfigsCacheService> _cacheService;
};
