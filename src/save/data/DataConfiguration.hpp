#pragma once
#include "engine/object/Asset.hpp"
#include "save/data/IData.hpp"

/// Data that all containers with this configuration share.
class DataConfiguration final : public Asset {
public:
    DESCRIBED(DataConfiguration);
    const std::vector<std::shared_ptr<IData>>& SerializedData() const { return _serializedData; }

private:
    std::vector<std::shared_ptr<IData>> _serializedData;
};
