#pragma once
#include "ui/UIElement.hpp"

class PreparedScene;
class Text;

/// The screen after a level. It reads the next one meanwhile, which begins when the player is done.
class UILevelEnd : public UIElement {
public:
    DESCRIBED(UILevelEnd);
    void Show() override;

protected:
    explicit UILevelEnd(std::string result) : _result(std::move(result)) {}
    void GoOn();

private:
    const std::string _result; ///< " COMPLETED!"
    Ref<Group> doneButtonGroup;
    Ref<Text> headerText;

    std::shared_ptr<PreparedScene> _asyncSceneLoading;
};

class UIFinish final : public UILevelEnd {
public:
    DESCRIBED(UIFinish);
    UIFinish() : UILevelEnd(" COMPLETED!") {}
    void Click_Done() { GoOn(); }
};

class UIFailed final : public UILevelEnd {
public:
    DESCRIBED(UIFailed);
    UIFailed() : UILevelEnd(" FAILED!") {}
    void Failed() { GoOn(); }
};
