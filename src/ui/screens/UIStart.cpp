/*
 * Shows the level's number on the start screen and hands the start of the game to the user's
 * session.
 */
#include "ui/screens/UIStart.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/scenes/ILevelInfo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserSession.hpp"

DESCRIBE(UIStart)
{
    FIELDS(nameField, levelText);
    OPERATIONS(SetUsername, RunSession);
}

// Without level info in the scene, the text stays as it was set up.
void UIStart::OnFirstFrame()
{
    if (const auto* level = DiNodeExternal::TryGet<ILevelInfo>())
        levelText->SetText("LEVEL " + std::to_string(level->CurrentSceneNumber()));
}

void UIStart::SetUsername(const std::string& username) { nameField->SetText(username); }
void UIStart::RunSession() { User::GetSession().RunGame(); }
