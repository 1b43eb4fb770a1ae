#pragma once

class UserData;
class UserInput;
class UserSession;

/// The player's session, wallet and touch input. They stand on the object "User Layer", made at first use or at the
/// start.
class User {
public:
    static UserSession& GetSession();
    static UserInput& GetInput();
    static UserData& GetData();
    /// Begins anew, with new components.
    static void LogNewUserSession();
};
