#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Curve.hpp"

class AudioSource;

/// Things that lie around a site while a level is built. They pop up one by one, and disappear in the opposite order.
class BuildingDecorObject final : public Component {
public:
    DESCRIBED(BuildingDecorObject);
    void Show(std::function<void()> onCompleteShow = {});
    /// Hides the pieces, and then destroys this object.
    void Hide(std::function<void()> onCompleteHide = {});

protected:
    void OnFirstFrame() override;

private:
    Routine ShowPieces();
    void PopUp(SceneObject& piece) const;
    Routine HidePieces();

    bool _isShowOnStart = false;
    bool _isPlaySound = true;
    Ref<SceneObject> _graphicRoot; ///< its children are the pieces; they grow to the size 1
    Curve _appearanceCurve = Curve::Straight(0, 0, 1, 1), _disappearanceCurve = Curve::Straight(0, 0, 1, 1);
    /// Each piece appears and then drops by one metre. True: it lands at its authored place. False: it starts there, so
    /// author it one metre too high.
    bool _useFlyAnimation = true;
    float _stepDelay = 0.1f, _hideStepDelay = 0.05f; ///< seconds between two pieces that appear, or disappear
    Ref<AudioSource> _decorAppearSound;              ///< may be missing

    std::vector<Ref<SceneObject>> _decorObjects;
    std::function<void()> _onComplete;
};
