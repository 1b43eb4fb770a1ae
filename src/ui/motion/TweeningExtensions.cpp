#include "ui/motion/TweeningExtensions.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "kernel/space/MathFunctions.hpp"
#include "kernel/utilities/Utilities.hpp"
#include "ui/motion/DoMoveBezierAnchoredConfig.hpp"

Sequence TweeningExtensions::DOBounce(SceneObject& object, float toScale, float defaultScale, float duration,
                                      ::Ease inBounce, ::Ease outBounce)
{
    return Sequence(object)
        .Append(Tween::Scale(object, toScale, duration / 2).Ease(inBounce))
        .Append(Tween::Scale(object, defaultScale, duration / 2).Ease(outBounce));
}

Tween TweeningExtensions::MoveToTransform(SceneObject& object, SceneObject& target, Vector3 offset, float duration,
                                          float jumpHeight)
{
    const auto move = [&object, &target, offset, jumpHeight, start = std::optional<Vector3>()](float share) mutable {
        if (!start) start = object.GetPosition();
        share = Clamp01(share);
        const Vector3 rise = Vector3::up * (jumpHeight * float(std::sin(share * std::numbers::pi)));
        object.SetPosition(Lerp(*start, target.GetPosition() + offset, share) + rise);
    };
    return Tween::Value(object, 0, 1, duration, move).EndWith(target);
}

Tween TweeningExtensions::DoMoveBezierAnchored(Element& element, Vector2 start, Vector2 end, float duration,
                                               const DoMoveBezierAnchoredConfig& config)
{
    const Vector2 control = (start + end) / 2 + config.GetCurveDirection() * config.CurveIntensity;
    const auto move = [&element, start, control, end](float share) {
        element.SetAnchoredPosition(MathFunctions::GetQuadraticCoordinates(start, control, end, share));
    };
    return Tween::Value(element, 0, 1, duration, move).Ease(config.Ease);
}

Tween TweeningExtensions::DOBlendShapes(ModelRenderer& renderer, int shapeID, float value, float duration)
{
    return Tween::Value(renderer, renderer.GetBlendShapeWeight(shapeID), value, duration,
                        [&renderer, shapeID](float weight) { renderer.SetBlendShapeWeight(shapeID, weight); });
}

void TweeningExtensions::Fade(ParticleSystem& particles, float seconds)
{
    const Gradient shown = particles.GetColors();
    Gradient faded = shown;
    faded.alphas = {{0, 0}};
    Tween::Value(particles, 0, 1, seconds, [&particles, shown, faded](float share) {
        particles.SetColors(Utilities::LerpGradient(shown, faded, share));
    });
}
