/*
 * Gathers the letters of the configured sources into one sorted list, and passes reading, showing
 * and claiming on to them. `Init` starts a fetch and, beside it, a routine that waits for the
 * result to open a letter by itself. `_IsFetching` keeps fetches from overlapping, and
 * `_isFetched` tells that the list is complete.
 */
#include "backend/mail/MailService.hpp"
#include "backend/account/KVN_Client.hpp"
#include "backend/mail/CollectMailAttachments.hpp"
#include "backend/mail/UIMailPopup.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/PopupQueueElement.hpp"

DESCRIBE(MailService) { FIELDS(_mailImplementation, _fetchOnlyOnce); }

void MailService::Init()
{
    DiNodeExternal::CreateOrGet<CollectMailAttachments>();
    FetchMails();
    StartRoutine(*this, ShowAtStart());
    if (auto* const client = DiNodeExternal::TryGet<KVN_Client>())
        client->OnUserChanged.Add(this, [this] { StartRoutine(*this, FetchForNewUser()); });
}

// ---- Fetching

void MailService::FetchMails()
{
    // With `_fetchOnlyOnce`, one finished fetch blocks later calls, even if a source failed in it.
    // `FetchForNewUser` calls `Fetch` directly and so is not held up by this.
    if (!_IsFetching && !(_fetchOnlyOnce && _isFetched)) StartRoutine(*this, Fetch());
}

Routine MailService::Fetch()
{
    _mails.clear();
    _isFetched = false;
    _IsFetching = true;
    for (const auto& source : _mailImplementation) {
        // The try is inside the loop so that a failing source loses only its own letters.
        try {
            const MailList letters = co_await source->FetchMails();
            _mails.insert(_mails.end(), letters.begin(), letters.end());
        } catch (const std::exception& error) { // to play without a server is no fault
            Log::Info(std::string("Cant fetch mails: ") + error.what());
        }
    }
    // Newest first; letters of the same date keep the order of their sources.
    std::ranges::stable_sort(_mails, std::greater(), &MailData::date);
    _IsFetching = false;
    _isFetched = true;
    OnMailUpdated.RaiseGuarded();
}

// Two fetches at once would both clear and fill `_mails`, so this one waits for its turn.
Routine MailService::FetchForNewUser()
{
    while (_IsFetching) co_await NextFrame{};
    co_await Fetch();
}

// With no letters `all_of` is true, so the answer is false.
bool MailService::HasUnreadMails() const { return _isFetched && !std::ranges::all_of(_mails, &MailData::read); }

// ---- At the start

MailList MailService::FindMailsToShowAtStart() const
{
    MailList found;
    std::ranges::copy_if(_mails, std::back_inserter(found), &MailData::WaitsToBeShown);
    return found;
}

Routine MailService::ShowAtStart()
{
    do co_await Seconds{1};
    while (!_isFetched);
    while (Scenes::FindNumber(Scenes::GetActive()) == 0 || !PopupQueueElement::IsScreenFree()) co_await NextFrame{};
    const MailList letters = FindMailsToShowAtStart();
    // Of several waiting letters only the newest opens. It is marked only if the window did open;
    // otherwise it waits for a later start.
    if (!letters.empty() && UIMailPopup::Open(letters.front())) SetShowed(letters.front());
}

// ---- What is done with a letter

void MailService::ReadMail(const SharedMail& data)
{
    for (const auto& source : _mailImplementation) source->ReadMail(data);
    OnMailUpdated.RaiseGuarded();
}

void MailService::SetShowed(const SharedMail& data)
{
    for (const auto& source : _mailImplementation) source->SetShowed(data);
    OnMailUpdated.RaiseGuarded();
}

Routine MailService::ClaimMail(SharedMail data)
{
    // An exception from a source goes on to the caller, and the update below is not raised.
    for (const auto& source : _mailImplementation) co_await source->ClaimMail(data);
    OnMailUpdated.RaiseGuarded();
}
