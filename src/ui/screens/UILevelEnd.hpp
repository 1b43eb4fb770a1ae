#pragma once
#include "ui/UIElement.hpp"

class PreparedScene;
class Text;

/// The screen after a level. When the player taps the button, it opens the next level, which it has loaded in the
/// background. Where the scene's loader places all levels in one scene, or there is none, that scene opens anew.
class UILevelEnd : public UIElement {
public:
    DESCRIBED(UILevelEnd);
    void Show() override;

protected:
    UILevelEnd(std::string result, std::string key) : _result(std::move(result)), _key(std::move(key)) {}
    void GoOn();

private:
    const std::string _result; ///< the header ends with this text, such as " COMPLETED!"
    const std::string _key;    ///< localization key of the whole header
    Ref<Group> doneButtonGroup;
    Ref<Text> headerText;

    std::shared_ptr<PreparedScene> _asyncSceneLoading;
};

class UIFinish final : public UILevelEnd {
public:
    DESCRIBED(UIFinish);
    UIFinish() : UILevelEnd(" COMPLETED!", "level_completed") {}
    void Click_Done() { GoOn(); }
};

class UIFailed final : public UILevelEnd {
public:
    DESCRIBED(UIFailed);
    UIFailed() : UILevelEnd(" FAILED!", "level_failed") {}
    void Failed() { GoOn(); }
};
