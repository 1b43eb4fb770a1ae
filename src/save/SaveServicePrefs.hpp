#pragma once
#include "save/SaveService.hpp"

/// Small values that all scenes share: counters, flags, moments, settings. The next save writes them.
class SaveServicePrefs {
public:
    static void SetString(std::string_view key, const std::string& value, std::string_view category = "default");
    static void SetInt(std::string_view key, int value, std::string_view category = "default");
    /// Rounds the value to 7 significant digits.
    static void SetFloat(std::string_view key, float value, std::string_view category = "default");

    // These return the default when the value is missing, empty or no valid number.
    static std::string GetString(std::string_view key, const std::string& defaultValue = "");
    static int GetInt(std::string_view key, int defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    /// 0 when the count is missing or negative.
    static int GetCount(std::string_view key);
    /// Returns the new count. At the largest `int` the count stops growing.
    static int Increment(std::string_view key, std::string_view category = "default");
    /// Seconds since 1970. None when the value is missing or not above 0.
    static std::optional<double> GetMoment(std::string_view key);
    static bool HasKey(std::string_view key) { return SaveService::HasExternalKey(key); }

    /// Raised at each save, before the document is written: set values here that change all the time.
    static inline Event<> onSaveCallback;

    /// For assets that read their settings here. Calls the method at once or, if no scene is open yet, at the start of
    /// each scene.
    template <class Owner> static void SubcribeStaticOnLoad(Owner* owner, void (Owner::*method)())
    {
        if (SaveService::GetInstance())
            (owner->*method)();
        else
            _staticOnLoad.Add(owner, method);
    }
    template <class Owner> static void UnsubcribeStaticOnLoad(Owner* owner, void (Owner::*method)())
    {
        _staticOnLoad.Remove(owner, method);
    }

private:
    friend class SaveService;
    static inline Event<> _staticOnLoad;
};
