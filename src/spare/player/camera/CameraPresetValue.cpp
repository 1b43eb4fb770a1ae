#include "camera/TransformFollowerPresetData.hpp"
#include "spare/kernel/assets/ValueCollection.hpp"

namespace Kernel {

/// A way to follow the player, as an entry of a `ValueCollection`.
class CameraPreset final : public ValueCollection::KeyValue<CameraTransformFollowerPresetData> {
public:
    DESCRIBED(CameraPreset);
};

}

DESCRIBE(Kernel::CameraPreset) { FIELDS(key, value); }
