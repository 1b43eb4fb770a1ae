/*
 * Gives access to a material's values by name and sums them up for drawing. Two tables, one for
 * numbers and one for colours, link each name to a member, and the getters and setters go through
 * them. `GetChange` then folds tint, second colour and flash into one factor and one added colour.
 */
#include "engine/render/Material.hpp"
#include <stdexcept>
#include <string>

template <class T> struct Material::Entry {
    std::string_view name;
    T Material::* value;
};

// Returns null for an unknown name. Both specialisations must stand before `Get`, which uses them.
template <> const Material::Entry<float>* Material::Find(std::string_view name)
{
    static constexpr Entry<float> entries[] = {{"_Alpha", &Material::_alpha},
                                               {"_Lerp", &Material::_flash},
                                               {"_Lerp2", &Material::_lock},
                                               {"_SecondTexWeight", &Material::_secondWeight},
                                               {"_Lerp2Grayscale", &Material::_lockGrayscale}};
    for (const auto& entry : entries)
        if (entry.name == name) return &entry;
    return nullptr;
}

template <> const Material::Entry<Color>* Material::Find(std::string_view name)
{
    static constexpr Entry<Color> entries[] = {{"_Color", &Material::_color},
                                               {"_ColorLerp", &Material::_flashColor},
                                               {"_Lerp2Color", &Material::_lockColor},
                                               {"_SecondColor", &Material::_secondColor}};
    for (const auto& entry : entries)
        if (entry.name == name) return &entry;
    return nullptr;
}

// Turns a missing entry into an exception. The type counts too: `GetFloat("_Color")` throws, since
// that name is only in the table of colours.
template <class T> const Material::Entry<T>& Material::Get(std::string_view name)
{
    if (const auto* entry = Find<T>(name)) return *entry;
    throw std::invalid_argument("No such material value: " + std::string(name));
}

float Material::GetFloat(std::string_view name) const { return this->*Get<float>(name).value; }
Color Material::GetColor(std::string_view name) const { return this->*Get<Color>(name).value; }
void Material::Set(std::string_view name, float value) { this->*Get<float>(name).value = value; }
void Material::Set(std::string_view name, const Color& value) { this->*Get<Color>(name).value = value; }

Material::Change Material::GetChange() const
{
    const float flash = Clamp01(_flash), kept = 1 - flash;
    const Color locked = Lerp(Color{}, _lockColor, _lock);
    // The second colour's alpha limits its weight: a weight of 0.5 and an alpha of 0.8 give 0.4.
    const float second = Clamp01(_secondWeight) * _secondColor.a;
    const Color tint = _color * locked;
    const auto share = [](float value) { return Color{value, value, value}; };
    // Blends the second colour over the tinted surface, then the flash over both. With a flash of
    // 0.25 and `second` at 0.4, the surface keeps 0.75 * 0.6 = 0.45, the second colour gets 0.75 *
    // 0.4 = 0.3 and the flash 0.25, together 1. Alpha comes from `_color` and `_alpha` alone, so a
    // flash never changes how transparent a thing is.
    return {.factor = (tint * share(kept * (1 - second))).WithAlpha(_color.a * _alpha),
            .added = Lerp(tint * _secondColor * share(second), _flashColor, flash),
            .grayscale = _lock * _lockGrayscale};
}
