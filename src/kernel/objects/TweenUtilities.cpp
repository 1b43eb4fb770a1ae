/*
 * Animates one number of a mesh's material up to a value and back to 0. The flash and the blink
 * both chain two tweens from `Change` into a sequence; the blink also hands its sequence to the
 * caller and tidies the material afterwards.
 */
#include "kernel/objects/TweenUtilities.hpp"
#include "engine/render/Visual.hpp"

static constexpr const char* highlightColor = "_ColorLerp";

void TweenUtilities::FlashMaterial(Visual& mesh, float value, float time, int loops, std::optional<Color> flashColor,
                                   const std::string& parameterKey)
{
    if (flashColor) mesh.material.Set(highlightColor, *flashColor);
    // With a time of 0.07 the rise takes 0.07 seconds and the fall 0.14.
    Sequence(mesh)
        .Append(Change(mesh, 0, value, time, parameterKey).Ease(OutBack))
        .Append(Change(mesh, value, 0, time * 2, parameterKey).Ease(InBack))
        .BackAndForth(loops);
}

Sequence TweenUtilities::BlinkMaterials(Visual& mesh, float value, float time, int blinksCount,
                                        std::optional<Color> flashColor, const std::string& parameterKey)
{
    if (flashColor) mesh.material.Set(highlightColor, *flashColor);
    Sequence sequence(mesh);
    sequence.Append(Change(mesh, 0, value, time, parameterKey).Ease(OutSine))
        .Append(Change(mesh, value, 0, time, parameterKey).Ease(InSine))
        .BackAndForth(blinksCount)
        .OnComplete([&mesh] { mesh.material.Set(highlightColor, Color()); })
        .OnEnd([&mesh, parameterKey] { mesh.material.Set(parameterKey, 0); });
    return sequence;
}

Tween TweenUtilities::Change(Visual& mesh, float from, float to, float time, const std::string& parameterKey)
{
    // The key is captured by copy because the tween runs on after this call, while the mesh is
    // captured by reference.
    return Tween::Value(mesh, from, to, time,
                        [&mesh, parameterKey](float value) { mesh.material.Set(parameterKey, value); });
}
