#pragma once
#include "engine/object/Component.hpp"
#include "engine/render/Material.hpp"
#include "save/ISaveable.hpp"

class MaterialAsset;
class ModelRenderer;
class Tween;

/// A part of the world that lies under a tint until somebody opens it. Its children draw the area. One of them has a
/// thin trigger at the ground, by which `FindZone` finds the zone.
class ZoneGameplay final : public Component, public ISaveable {
public:
    DESCRIBED(ZoneGameplay);
    static constexpr int order = -1;
    struct SaveData {
        DESCRIBED(SaveData);
    };
    /// The zone in which the point lies, if there is one.
    static ZoneGameplay* FindZone(Vector3 position);

    bool IsOpen() const { return _isOpen; }
    void Open();
    void Close();
    Event<> OnOpen; ///< raised by each `Open`, and when the scene starts with the zone open
    Event<> OnClose;

    /// Only an open zone has a record. The record is empty: that it exists says enough.
    std::string Save() override;
    std::string Category() const override { return "gameplay_zone"; }

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    void Init();
    void Lift(ModelRenderer& area) const;
    void Lower(ModelRenderer& area) const;
    Tween Fade(ModelRenderer& area, float alpha) const;

    // Authored
    bool _disableObj = true; ///< while the zone is open, switches off the objects that draw it
    bool _smoothFade = false;
    float _smoothFadeTime = 0.75f; ///< seconds
    /// Replaces the tint when the zone opens without `_smoothFade`; none = nothing is seen there.
    Ref<MaterialAsset> _defaultMaterial;

    bool _isOpen = false;
    bool _isInit = false;
    std::vector<Ref<ModelRenderer>> _meshRenderers;
    Material _mainMaterial; ///< the look of the closed zone
    float _startAlpha = 1;
};
