#include "engine/canvas/Group.hpp"
#include "engine/time/Tween.hpp"

/// Softens the way from the loading picture into the world: one closes over the picture as the bar fills, another opens
/// over the world. Stands beside a `Group`.
class SceneVeil final : public Component {
public:
    DESCRIBED(SceneVeil);

    /// `progress` is that of the loading, 0 to 1.
    void Close(float progress) { Require<Group>().SetAlpha(InverseLerp(_closesFrom, 1, progress)); }

protected:
    void OnFirstFrame() override
    {
        if (_openingTime <= 0) return;
        Tween::Alpha(Require<Group>(), 0, _openingTime).Delay(_opensAfter).Ease(InOutSine).OnComplete([this] {
            Owner().SetActive(false);
        });
    }

private:
    float _closesFrom = 0.65f;
    float _opensAfter = 0, _openingTime = 0; ///< seconds; no time = it does not open
};
DESCRIBE(SceneVeil)
{
    FIELDS(_closesFrom, _opensAfter, _openingTime);
    OPERATIONS(Close);
}
