#pragma once
#include "ui/UIElement.hpp"

class Text;
class TextField;

/// The screen before a level.
class UIStart final : public UIElement {
public:
    DESCRIBED(UIStart);
    void SetUsername(const std::string& username);
    void RunSession(); ///< starts the game

protected:
    void OnFirstFrame() override;

private:
    Ref<TextField> nameField;
    Ref<Text> levelText;
};
