/*
 * Loads each upgrade's level on waking, and writes all levels back whenever the user data reports
 * that it was saved. Negative stored levels become 0.
 */
#include "engine/data/Preferences.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spare/config/Upgrade.hpp"

/// Keeps the levels of its upgrades from run to run, in the preferences.
class UpgradeCollection final : public Component {
public:
    DESCRIBED(UpgradeCollection);

protected:
    void OnWake() override
    {
        for (const auto& upgrade : upgrades) upgrade->SetLevel(std::max(Preferences::GetInt(KeyOf(*upgrade)), 0));
        User::GetData().onDataSaved.Add(this, &UpgradeCollection::Save);
    }

private:
    // The name is the identity: renaming an upgrade loses its stored level, and two upgrades of
    // one name share it.
    static std::string KeyOf(const Upgrade& upgrade) { return upgrade.name + " grade"; }
    void Save()
    {
        for (const auto& upgrade : upgrades) Preferences::SetInt(KeyOf(*upgrade), upgrade->GetLevel());
    }

    std::vector<Ref<Upgrade>> upgrades;
};
DESCRIBE(UpgradeCollection) { FIELDS(upgrades); }
