#pragma once
#include "engine/math/Color.hpp"
#include <string_view>

/// What code may change about the look of one object, by the names that content and tweens use:
///
/// - "_Color": multiplies all colours; below an alpha of 1 the background shines through.
/// - "_Alpha": number from 0 to 1 that multiplies the alpha of "_Color".
/// - "_Lerp": how far (0 to 1) all colours are replaced by "_ColorLerp". For flashes and blinks.
/// - "_Lerp2": how far (0 to 1) the look of locked things applies. "_Lerp2Color" then multiplies all colours, and
///   "_Lerp2Grayscale" (0 to 1) says how grey they turn.
/// - "_SecondTexWeight": how far (0 to 1) all colours have changed into "_SecondColor", such as that of wet soil. An
///   alpha of 0.5 in "_SecondColor" means that they change only half way.
class Material {
public:
    // These throw for unknown names.
    float GetFloat(std::string_view name) const;
    Color GetColor(std::string_view name) const;
    void Set(std::string_view name, float value);
    void Set(std::string_view name, const Color& value);

    /// All values together: a colour c becomes Lerp(c, grey of c, grayscale) * factor + added.
    struct Change {
        Color factor;            ///< its alpha is the opacity
        Color added{0, 0, 0, 0}; ///< its alpha is not used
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
