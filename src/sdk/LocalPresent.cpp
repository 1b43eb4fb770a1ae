#include "engine/canvas/Image.hpp"
#include "sdk/LocalSdk.hpp"

/// Stands beside the sign of a video. While the `LocalSdk` answers, nobody watches one: it is a present, and looks so.
class LocalPresent final : public Component {
public:
    DESCRIBED(LocalPresent);

protected:
    void OnWake() override
    {
        if (dynamic_cast<LocalSdk*>(&MoravixSdk::Get())) Require<Image>().SetSprite(_sprite);
    }

private:
    Ref<Sprite> _sprite;
};
DESCRIBE(LocalPresent) { FIELDS(_sprite); }
