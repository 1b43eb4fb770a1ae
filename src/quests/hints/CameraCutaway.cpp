#include "quests/hints/CameraCutaway.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/object/Guard.hpp"
#include "engine/object/Live.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/CutsceneFrameTransition.hpp"
#include "ui/screens/UIGame.hpp"

std::shared_ptr<const CameraCutaway> CameraCutaway::Take(const Parts& parts)
{
    return std::make_shared<const CameraCutaway>(parts);
}

CameraCutaway::CameraCutaway(const Parts& parts) : _isBeforeLook(parts.isBeforeLook)
{
    if (parts.player) _input = &User::GetInput();
    if (parts.questPanel) _questPanel = UIManager::GetModule<UIQuestInfo>();
    if (parts.frames) _frames = DiNodeExternal::Get<CutsceneFrameTransition>();
    if (parts.hud) _hud = UIManager::GetModule<UIGame>();

    if (_input) _input->Hold(*this);
    if (_questPanel) _questPanel->HideOnCameraTween(true);
    if (_frames && !_frames->IsShowed()) _frames->ShowFrames(/*enableAnimation*/ !parts.areFramesSudden);
    if (_hud && !IsTakenByOthers(&CameraCutaway::_hud)) {
        OnHudHidden(true);
        _hud->Hide();
    }
    if (parts.step)
        _tag.emplace("set target from action: " + parts.step->name, parts.step.Get());
    else if (parts.hud)
        _tag.emplace("hidden HUD");
    if (_tag) PopupQueueElement::Add(*_tag);
    AllLive<CameraCutaway>().emplace_back(this);
}

CameraCutaway::~CameraCutaway()
{
    std::erase(AllLive<CameraCutaway>(), this);
    Guard(*this, [this] { GiveBack(); });
}

void CameraCutaway::GiveBack()
{
    if (_input) _input->LetGo(*this);
    if (_questPanel) _questPanel->HideOnCameraTween(false);
    if (_frames && !IsTakenByOthers(&CameraCutaway::_frames)) _frames->HideFrames();
    if (_hud && !IsTakenByOthers(&CameraCutaway::_hud)) {
        OnHudHidden(false);
        _hud->Show();
    }
    if (_tag) PopupQueueElement::Remove(*_tag);
    if (CameraHandler* const camera = CameraHandler::Instance(); camera && !_isBeforeLook) camera->leftByLook.reset();
}

template <class T> bool CameraCutaway::IsTakenByOthers(const Ref<T> CameraCutaway::*thing) const
{
    return std::ranges::any_of(AllLive<CameraCutaway>(), [&](const Ref<CameraCutaway>& other) {
        return other && (*other).*thing == this->*thing;
    });
}

void CameraCutaway::LeaveToNext(std::shared_ptr<const CameraCutaway> rest)
{
    CameraHandler::GetInstance().leftByLook = std::move(rest);
}
