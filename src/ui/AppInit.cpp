/*
 * Registers the user's session, data and input as services on waking, and on the first frame
 * enables input and runs the game. On destruction it sets a changed time scale back to 1, so that
 * a slowed or stopped clock does not outlast the scene.
 */
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/TimeStaticService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "save/user/UserSession.hpp"

/// Brings the player into a game scene.
class AppInit final : public Component {
public:
    DESCRIBED(AppInit);
    static constexpr int order = -100;

protected:
    void OnWake() override
    {
        DiNodeExternal::Add(User::GetSession());
        DiNodeExternal::Add(User::GetData());
        DiNodeExternal::Add(User::GetInput());
    }
    void OnFirstFrame() override
    {
        User::GetInput().inputEnabled = true;
        User::GetSession().RunGame();
    }
    void OnDestroyed() override
    {
        if (TimeStaticService::IsTimeScaleChanged()) TimeStaticService::SetTimescale(1);
    }
};
DESCRIBE(AppInit) {}
