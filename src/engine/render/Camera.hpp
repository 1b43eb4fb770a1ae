#pragma once
#include "engine/math/Plane.hpp"
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"

class RenderTexture;

/// Draws the world on the screen or into a texture. It looks along its object's forward axis. All functions also work
/// without a window.
class Camera final : public Component {
public:
    DESCRIBED(Camera);
    float fieldOfView = 34; ///< degrees from top to bottom; on upright screens it is a third more
    float nearPlane = 0.5f, farPlane = 400;
    LayerMask layers;
    float hazeStart = 26;       ///< metres from the camera at which the haze begins
    float hazeDensity = 0.016f; ///< the higher, the sooner far things fade; 0.008 suits views to the horizon
    float shadowRadius = 17;    ///< metres from the middle of the picture within which things throw shadows
    float shadowStretch = 1;    ///< multiplies `shadowRadius`; rises when the camera moves back

    /// The camera whose picture fills the screen: the last one that was switched on. None when there is no such camera.
    static Camera* Main();
    /// All cameras that are switched on, the newest last.
    static const std::vector<Ref<Camera>>& GetLive();

    /// Pixels from the lower left corner; z: metres in front of the eye, negative behind it.
    Vector3 WorldToScreen(Vector3 point) const;
    /// The reverse of `WorldToScreen`.
    Vector3 ScreenToWorld(Vector3 pixel) const;
    /// Like `WorldToScreen`, in shares of the picture: 0 to 1.
    Vector3 WorldToViewport(Vector3 point) const;
    /// The ray from the eye through a pixel.
    Ray ScreenToRay(Vector2 pixel) const;
    Frustum GetFrustum() const { return Frustum(GetWorldToClip()); }
    Matrix4 GetWorldToClip() const { return GetProjection() * GetView(); }

    Matrix4 GetView() const; ///< turns places in the world into places seen from the eye, which looks along +z
    Matrix4 GetProjection() const;

    /// Lets the camera draw into a texture instead of on the screen.
    void SetTarget(RenderTexture* target);
    Ref<RenderTexture> GetTarget() const { return _target; }
    Vector2 GetPictureSize() const; ///< pixels

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<RenderTexture> _target;
};
