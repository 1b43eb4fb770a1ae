#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <optional>

class ModelRenderer;

/// A room adds this to each model that hides its inside, such as the roof. One model may cover several rooms.
class RoomRendererObject final : public Component {
public:
    DESCRIBED(RoomRendererObject);
    /// The number of rooms below this model in which the player is now.
    int triggersCount() const { return _triggersCount; }
    void SetTriggersCount(int change) { _triggersCount += change; }
    /// Fades the model out, or back in.
    void Fade(ModelRenderer& renderer, bool isHidden, float seconds);

private:
    int _triggersCount = 0;
    std::optional<float> _alpha;
    Tween _fade;
};

/// A trigger in a house, tagged "Room". While the player is inside, the models that cover the room fade away.
class Room final : public Component {
public:
    DESCRIBED(Room);
    static constexpr float usualStay = 0.5f; ///< seconds

    const std::string& UniqueKey() const { return _uniqueKey; }
    /// Hides or shows what covers the room. `overrideTime`: seconds of the fade; 0 = no fade. `instant`, despite its
    /// name: fades anew if the room is in this state already.
    void SetHide(bool hide, bool instant = false, std::optional<float> overrideTime = {});
    /// Hides what covers the room, for `stayTime` seconds.
    void UpdateStay(float stayTime = usualStay);
    void HideInstant();
    /// Tells each covering model that the player has entered (1) or left (-1) one of its rooms.
    void SetTriggersCountToRenderers(int count);

    // These add models that cover the room. No model is added twice.
    void AddData(ModelRenderer& renderer);
    void AddData(const SceneObject& parent);
    /// Does nothing without `_useDymamicList`.
    void AddMesh(ModelRenderer* renderer);
    /// Widens the trigger to the right by `value` metres.
    void AddColliderSizeX(float value);

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnPhysicsStep() override;
    void OnDisabled() override;

private:
    struct MeshRendererData {
        Ref<ModelRenderer> renderer;
        Ref<RoomRendererObject> roomRendererObject;
    };

    // Authored
    std::string _uniqueKey = "default";
    bool _hideOnStart = false;
    float _timeHideOnStart = usualStay;
    std::vector<Ref<ModelRenderer>> _renderers, _transparentRenderers;
    float _fadeTime = 0.15f; ///< seconds
    bool _useDymamicList = false;

    std::vector<MeshRendererData> _datas;
    float _stayTime = 0;
    bool _state = false; ///< true while the models that cover the room are hidden
};
