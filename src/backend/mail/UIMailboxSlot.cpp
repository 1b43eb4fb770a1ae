/*
 * Shows the title, date and read state of one letter and opens it in a popup. `FillInfo` stores
 * the letter, and later updates of the mail service just switch the two icons.
 */
#include "backend/mail/UIMailboxSlot.hpp"
#include "backend/mail/MailService.hpp"
#include "backend/mail/UIMailPopup.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/SystemLanguage.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"

DESCRIBE(UIMailboxSlot)
{
    FIELDS(_title, _readIcon, _openedIcon);
    OPERATIONS(Open);
}

void UIMailboxSlot::OnWake()
{
    if (const Ref service = DiNodeExternal::Get<MailService>())
        service->OnMailUpdated.Add(this, &UIMailboxSlot::UpdateReadNotification);
}

void UIMailboxSlot::FillInfo(const SharedMail& data)
{
    _data = data;
    _title->SetText(data->title + "\n" + StringUtilities::Replace(SystemLanguage::FormatDate(data->date), ".", "/"));
    UpdateReadNotification();
}

void UIMailboxSlot::UpdateReadNotification()
{
    // The service may raise its event before `FillInfo` has set a letter.
    if (!_data) return;
    _readIcon->SetActive(!_data->read);
    _openedIcon->SetActive(_data->read);
}

void UIMailboxSlot::Open()
{
    if (_data) UIMailPopup::Open(_data);
}
