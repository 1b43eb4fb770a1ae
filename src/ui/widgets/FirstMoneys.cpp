#include "engine/canvas/Group.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "ui/UIMoneys.hpp"

/// Lets each of the counters beside it come with the first money of its kind. It stays when that is spent.
class FirstMoneys final : public Component {
public:
    DESCRIBED(FirstMoneys);

protected:
    void OnFirstFrame() override
    {
        UserData::OnMoneysChangedStatic.Add(this, &FirstMoneys::ShowKnown);
        UserData::OnMoneysShown.Add(this, &FirstMoneys::ShowKnown); // raised for money that comes from the server
        ShowKnown();
    }

private:
    void ShowKnown()
    {
        for (const MoneyType kind : {MoneyType::SoftCurrency, MoneyType::HardCurrency}) {
            const UIMoneys::UIMoneyType* const counter = Require<UIMoneys>().GetMoneyType(kind);
            if (!counter) continue;
            const std::string key = counter->currency->name + "_is_known";
            const bool isKnown = SaveServicePrefs::HasKey(key), isHis = User::GetData().GetMoneys(false, kind) > 0;
            if (isHis && !isKnown) SaveServicePrefs::SetInt(key, 1);
            counter->GetCanvas()->Owner().SetActive(isHis || isKnown);
        }
    }
};
DESCRIBE(FirstMoneys) {}
