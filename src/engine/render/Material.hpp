#pragma once
#include "engine/math/Color.hpp"
#include <string_view>

/// What code may change about the look of one object, by the names that content and tweens use:
///
/// - "_Color": multiplies all colours; below an alpha of 1 the background shines through.
/// - "_Alpha": number from 0 to 1 that multiplies that alpha.
/// - "_Lerp", "_ColorLerp": how far (0 to 1) all colours are replaced, and by which: flashes and blinks.
/// - "_Lerp2", "_Lerp2Color", "_Lerp2Grayscale": how far the look of locked things applies, and that look: a colour
///   that multiplies, and how grey they turn (0 to 1).
/// - "_SecondTexWeight", "_SecondColor": how far (0 to 1) all colours have moved towards a second one, such as that of
///   wet soil. Its alpha says how near they come at most.
class Material {
public:
    // These throw for unknown names.
    float GetFloat(std::string_view name) const;
    Color GetColor(std::string_view name) const;
    void Set(std::string_view name, float value);
    void Set(std::string_view name, const Color& value);

    /// All values together: a colour c becomes Lerp(c, grey of c, grayscale) * factor + added.
    struct Change {
        Color factor;            ///< alpha: opacity
        Color added{0, 0, 0, 0}; ///< alpha is unused
        float grayscale = 0;
    };
    Change GetChange() const;

private:
    template <class T> struct Entry;
    template <class T> static const Entry<T>* Find(std::string_view name);
    template <class T> static const Entry<T>& Get(std::string_view name);

    Color _color;
    Color _flashColor;
    Color _lockColor;
    Color _secondColor;
    float _alpha = 1;
    float _secondWeight = 0;
    float _flash = 0;
    float _lock = 0;
    float _lockGrayscale = 0;
};
