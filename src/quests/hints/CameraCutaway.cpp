#include "quests/hints/CameraCutaway.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/movement/MovementEngine.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"

void CameraCutaway::Begin() const
{
    if (takesInput) {
        User::GetInput().inputEnabled = false;
        if (const Ref mover = DiNodeExternal::Get<MovementEngine>()) mover->Stop();
    }
    HideQuestPanel(true);
    ShowFrames(true);
    HideHud(true);
}

void CameraCutaway::End() const
{
    if (takesInput && enablesInput) User::GetInput().inputEnabled = true;
    HideQuestPanel(false);
    ShowFrames(false);
    HideHud(false);
}

void CameraCutaway::HideQuestPanel(bool isHidden) const
{
    if (!hidesQuestPanel) return;
    if (auto* panel = UIManager::GetModule<UIQuestInfo>()) panel->HideOnCameraTween(isHidden);
}

void CameraCutaway::ShowFrames(bool isShown) const
{
    const Ref frames = showsFrames ? DiNodeExternal::Get<CutsceneFrameTransition>() : nullptr;
    if (!frames) return;
    if (!isShown)
        frames->HideFrames();
    else if (!frames->IsShowed())
        frames->ShowFrames(/*enableAnimation*/ true);
}

void CameraCutaway::HideHud(bool isHidden) const
{
    if (!hidesHud) return;
    OnHudHidden(isHidden);
    if (auto* hud = UIManager::GetModule<UIGame>()) isHidden ? hud->Hide() : hud->Show();
}
