#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/object/Asset.hpp"
#include "engine/render/Visual.hpp"

/// What water looks like.
struct WaterLook {
    Color waterColor = Color::Hex(0x4DA59D);
    Vector2 waterTile{1, 1};                              ///< number of ripples on each metre
    Color textureVisibility = Color::Hex(0xFFFFFF, 0.3f); ///< colour of the ripples; alpha: how clearly they show
    Color farColor = Color::Hex(0x7CC9BC);
    float farColorDistance = 60;        ///< metres from the eye at which water has `farColor`
    Vector2 distortionTile{0.3f, 0.3f}; ///< number of waves on each metre; they bend the ripples
    float waterHeight = 0;              ///< metres above its object
    float waterDeep = 1;                ///< metres from the bank at which the water is deepest
    float waterDepthParam = 0.05f;      ///< 0 to 0.1: the higher, the less one sees through deep water
    float waterMinAlpha = 0.5f;         ///< opacity at the bank
    Color borderColor;
    float borderWidth = 0.2f; ///< metres of foam along the bank
    Vector2 moveDirection{};  ///< metres a second along x and z
    DESCRIBED(WaterLook);
};

/// A look that several waters share.
class WaterMaterial final : public Asset {
public:
    DESCRIBED(WaterMaterial);
    WaterLook look;
};

/// A level rectangle of water around its object.
class Water final : public Visual {
public:
    DESCRIBED(Water);
    std::optional<WaterLook> ownLook; ///< used in place of the look of `_waterMaterial`

    Ref<const WaterMaterial> GetWaterMaterial() const { return _waterMaterial; }
    WaterLook GetLook() const;

protected:
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    Vector2 _size{4, 4};                     ///< metres along x and z
    Ref<const WaterMaterial> _waterMaterial; ///< none = the usual look
};
