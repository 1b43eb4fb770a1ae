#include "engine/render/DrawQueue.hpp"
#include "engine/render/Visual.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include "engine/time/Gradient.hpp"
#include "engine/time/Time.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"

/// The funnel of grains that curls into the nozzle, which is at its object's place and looks along +z. The harder the
/// gun above it pulls, the more of them fly.
class MudFlow final : public Visual {
public:
    DESCRIBED(MudFlow);

protected:
    void OnWake() override
    {
        _gun = Owner().GetComponentInParent<Player_DiggingSand>();
        FixedRandom chance;
        const auto share = [&] { return chance.Between(0, 1); };
        for (int i = 0; i < _count; ++i) {
            const Color color = _colors.Evaluate(share());
            _grains.push_back({.phase = share(),
                               .angle = 360 * (float(i % _arms) + share() * _fraying) / float(_arms),
                               .away = std::sqrt(share()),
                               .radius = Lerp(_size.x, _size.y, share()),
                               .color = color * Color{color.a, color.a, color.a}});
        }
    }

    void OnFrame() override
    {
        constexpr float perSecond = 5, idling = 0.3f;
        _offset = Repeat(_offset + Time::Delta() * _suctionSpeed, 1);
        _turn = Repeat(_turn + Time::Delta() * _suctionTextureSpeed, 1);
        _strength = MoveTowards(_strength, _gun ? Lerp(idling, 1, _gun->Load()) : 1, Time::Delta() * perSecond);
    }

    Bounds GetLocalBounds() const override { return {{0, 0, _length / 2}, {_mouth, _mouth, _length / 2}}; }

    void AddTo(DrawQueue& queue) const override
    {
        if (queue.GetView().purpose != DrawQueue::Purpose::Picture) return;
        const float scale = Owner().GetScale().x;
        for (const Grain& grain : std::span(_grains).first(std::size_t(float(_grains.size()) * _strength))) {
            const float time = Repeat(grain.phase + _offset, 1), left = 1 - time * time; // it gets ever faster
            const float angle = (grain.angle + _turn * 360 + left * _twist) * degreesToRadians;
            const float fromAxis = _mouth * Lerp(throat, 1, left * left) * grain.away;
            const Vector3 place{std::cos(angle) * fromAxis, std::sin(angle) * fromAxis, left * _length};
            queue.Add(Puff{.position = Owner().ToWorld(place),
                           .radius = grain.radius * scale * Clamp01(time / rising) * Lerp(0.5f, 1, left),
                           .color = grain.color,
                           .hardness = _hardness});
        }
    }

private:
    void OnAfterRead() const
    {
        if (_arms < 1) throw std::invalid_argument("MudFlow needs at least one of its _arms");
    }

    struct Grain {
        float phase;  ///< share of its way, 0 to 1
        float angle;  ///< degrees about the axis
        float away;   ///< from the axis, as a share of the funnel
        float radius; ///< metres
        Color color;  ///< multiplied by its alpha
    };
    static constexpr float throat = 0.14f; ///< width at the nozzle, as a share of the mouth
    static constexpr float rising = 0.15f; ///< share of its time in which a grain grows out of the dune

    float _suctionSpeed = 1;        ///< flights of a grain, a second
    float _suctionTextureSpeed = 1; ///< turns of the funnel, a second
    float _length = 1, _mouth = 1;  ///< metres; the radius at the far end
    float _twist = 0;               ///< degrees that a grain goes round on its way
    int _count = 0, _arms = 1;      ///< grains, and the strands in which they fly
    float _fraying = 1;             ///< how full the strands are: 0 = thin lines, 1 = no gaps between them
    Vector2 _size;                  ///< the least and the greatest radius of a grain, metres
    float _hardness = 1;            ///< 0 = dust, 1 = grains
    Gradient _colors;               ///< each grain has one of them

    std::vector<Grain> _grains;
    float _offset = 0, _turn = 0, _strength = 0; ///< each 0 to 1
    Ref<Player_DiggingSand> _gun;
};
DESCRIBE(MudFlow)
{
    FIELDS(_suctionSpeed, _suctionTextureSpeed, _length, _mouth, _twist, _count, _arms, _fraying, _size, _hardness,
           _colors);
}
