/*
 * Builds the object that carries the player's session, wallet and input, and hands out references
 * to these components. They are kept in one `Layer` shared through the engine. The getters build
 * it when there is no session, so they need no earlier call; the startup hook only does this
 * sooner if the settings ask for it.
 */
#include "save/user/User.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/StartupHook.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "save/user/UserSession.hpp"
#include "save/user/UserSessionSettings.hpp"

static const StartupHook userStart(StartupHook::BeforeFirstScene, &User::Initialization);

struct User::Layer {
    Ref<SceneObject> userHolder;
    Ref<UserSession> userSession;
    Ref<UserData> userData;
    Ref<UserInput> userInput;
};

void User::Initialization()
{
    const UserSessionSettings* settings = LoadSessionSettings();
    if (settings && settings->autoLoggingSettings == AutoLoggingSettings::logAtApplicationLoaded) LogNewUserSession();
}

const UserSessionSettings* User::LoadSessionSettings()
{
    return Assets::Find<UserSessionSettings>("User Session Settings");
}

void User::LogNewUserSession()
{
    Layer& layer = Engine::Get().Shared<Layer>();
    // The old object goes first, so that its components never stand beside the new ones.
    if (layer.userHolder) layer.userHolder->DestroyNow();

    const UserSessionSettings* settings = LoadSessionSettings();
    const bool isKept = settings && settings->autoSessionLogout == AutoSessionLogout::never;
    Engine& engine = Engine::Get();
    // Only the setting `never` puts the object under the persistent one. Without settings it
    // belongs to the active scene.
    SceneObject& holder = SceneObject::Create("User Layer", isKept ? &engine.Persistent() : &engine.ActiveScene());
    holder.SetSiblingIndex(0);
    layer.userHolder = &holder;
    layer.userSession = &holder.AddComponent<UserSession>();
    layer.userData = &holder.AddComponent<UserData>();
    layer.userInput = &holder.AddComponent<UserInput>();
    // Comes last, when the layer is filled: code run by the session's start can use the getters
    // without building a second layer.
    layer.userSession->StartSession();
}

User::Layer& User::Get()
{
    Layer& layer = Engine::Get().Shared<Layer>();
    // Fills the same shared `Layer` that the reference above points to, so `layer` is complete
    // afterwards.
    if (!layer.userSession) LogNewUserSession();
    return layer;
}

UserSession& User::GetSession() { return *Get().userSession; }
UserInput& User::GetInput() { return *Get().userInput; }
UserData& User::GetData() { return *Get().userData; }
