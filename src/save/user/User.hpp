#pragma once

class UserData;
class UserInput;
class UserSession;
class UserSessionSettings;

/// The player's session, wallet and touch input. All three stand on the object "User Layer".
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
