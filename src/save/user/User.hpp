#pragma once

class UserData;
class UserInput;
class UserSession;
class UserSessionSettings;

/// The player's session, wallet and touch input. They stand on the object "User Layer", which is made at the start of
/// the game or at first use, as the asset "User Session Settings" says.
class User {
public:
    static UserSession& GetSession();
    static UserInput& GetInput();
    static UserData& GetData();
    /// Begins a new session, with new components.
    static void LogNewUserSession();

    static void Initialization();
    static const UserSessionSettings* LoadSessionSettings();

private:
    struct Layer;
    static Layer& Get();
};
