#pragma once
#include "engine/object/Component.hpp"
#include "trade/sequencer/AiController.hpp"
#include "trade/sequencer/AiData.hpp"

class Animator;
class NavigationAgent;
class Sprite;
class UIEmotion;
class UIFillProcess;

/// A customer of the trading post. This component moves him, and shows his purchase and his bubbles; the `BuyerAI`
/// decides what he does.
class Buyer final : public Component {
public:
    DESCRIBED(Buyer);

    void SetAI(std::shared_ptr<AiNode> root);
    void SetSpeed(float speed, const std::string& key);
    /// `on`: shows him carrying what he has bought.
    void EnableBuyAnimation(bool on);
    void ShowProcessBuy(const Ref<Sprite>& sprite, int count, float time);
    void ShowEmotion(float time);

    bool UsingBuyAnim() const { return _usingBuyAnimation; }

protected:
    void OnFrame() override;
    void OnDisabled() override { _aiController.Disable(); }

private:
    float _startSpeed = 3.5f;          ///< metres a second
    std::string _mineAnimationKey;     ///< despite its name, the animation for carrying goods
    std::string _velocityAnimationKey; ///< name of the `AiData` variable that holds his speed
    Ref<SceneObject> _items;
    Ref<UIEmotion> _uiEmotions;
    Ref<UIFillProcess> _uiBuyProcess;

    AiData _aiData;
    AiController _aiController{_aiData};
    bool _usingBuyAnimation = false;
    Ref<NavigationAgent> _navMeshAgent;
    Ref<Animator> _animator;
};
