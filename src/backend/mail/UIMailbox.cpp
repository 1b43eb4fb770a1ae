/*
 * Fetches the letters each time the window opens and builds one row for each from `_slotTemplate`.
 * `Show` starts `Fill`, which clears the old rows, waits frame by frame for the service and then
 * adds the new ones.
 */
#include "backend/mail/UIMailbox.hpp"
#include "backend/mail/MailService.hpp"
#include "backend/mail/UIMailboxSlot.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(UIMailbox) { FIELDS(_slotTemplate, _mailsParent, _waitingNote, _emptyNote); }

void UIMailbox::Show()
{
    UIElement::Show();
    // A `Fill` still waiting from an earlier opening would add its rows as well, and each letter
    // would stand there twice.
    StopAllRoutines();
    StartRoutine(Fill());
}

Routine UIMailbox::Fill()
{
    _mailsParent->DestroyChildrenNow();
    const Ref<MailService> service = DiNodeExternal::Get<MailService>();
    if (!service) co_return;
    _emptyNote->SetActive(false);
    _waitingNote->SetActive(false);
    service->FetchMails();
    constexpr float patience = 0.3f; // seconds; most letters are there sooner, and the note would only flash
    const double start = Time::Real();
    while (!service->IsFetched()) {
        _waitingNote->SetActive(Time::Real() > start + patience);
        co_await NextFrame{};
    }

    _waitingNote->SetActive(false);
    _emptyNote->SetActive(service->Mails().empty());
    for (const SharedMail& letter : service->Mails())
        _slotTemplate->Owner().Copy(_mailsParent.Get()).Require<UIMailboxSlot>().FillInfo(letter);
}
