/*
 * Opens a letter in a window, marks it as read and lets the player claim its gifts. `Open` loads
 * the window, and `ShowLetter` fills it and chooses which buttons are there. `Claim` guards
 * `ClaimAndCollect`, which asks the mail service and then looks at the letter's own `clamied`
 * flag, not at the call's outcome, to decide whether the gifts in `_resourcesInfo` are handed out.
 */
#include "backend/mail/UIMailPopup.hpp"
#include "backend/mail/CollectMailAttachments.hpp"
#include "backend/mail/MailService.hpp"
#include "backend/offers/OfferData.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/widgets/UIResourceSlots.hpp"

DESCRIBE(UIMailPopup)
{
    FIELDS(_title, _description, _slots, _claimButton, _closeButton, _claimedMark);
    OPERATIONS(Claim);
}

static constexpr float claimButtonSeconds = 0.35f;

bool UIMailPopup::Open(const SharedMail& data)
{
    auto* const loader = DiNodeExternal::TryGet<UIElementLoader>();
    UIMailPopup* const popup = loader ? loader->Load<UIMailPopup>({}, false) : nullptr;
    if (popup) popup->ShowLetter(data);
    return popup != nullptr;
}

void UIMailPopup::ShowLetter(const SharedMail& data)
{
    Show();
    _data = data;
    _title->SetText(data->title);
    _description->SetText(data->description);
    const Vector2 room = _description->GetSize();
    if (_description->GetLayout()->size.y > room.y) // it scrolls, so it need not shrink
        _description->SetSize({room.x, _description->GetNeededLength(Axis::Y)});
    OfferLoot::FillResourcesList(data->attachments.resources, _resourcesInfo);
    _slots->UpdateSlots(_resourcesInfo);
    _slots->Owner().SetActive(!_resourcesInfo.empty());
    DiNodeExternal::Get<MailService>()->ReadMail(data);

    const bool canClaim = data->attachments.resources && !data->clamied && CollectMailAttachments::CanCollect();
    // Hidden just when there is something to claim and the letter still waits to be shown. A
    // letter without gifts, or whose gifts cannot be collected now, keeps the button, or the
    // player could not leave.
    _closeButton->SetActive(!(canClaim && data->WaitsToBeShown()));
    _claimedMark->SetActive(data->clamied);
    _claimButton->Owner().SetActive(canClaim);
    if (canClaim) Tween::Scale(_claimButton->Owner(), 1, claimButtonSeconds).From(0.0f).Ease(OutBack).Unscaled();
}

void UIMailPopup::Claim()
{
    // Stops a second press during the wait for the answer, and another claim of a letter already
    // marked as claimed.
    if (!_data || _isClaiming || _data->clamied) return;
    if (CollectMailAttachments::CanCollect()) StartRoutine(ClaimAndCollect());
}

Routine UIMailPopup::ClaimAndCollect()
{
    constexpr float patience = 4; // seconds; who leaves before the answer can claim again
    _isClaiming = true;
    _closeButton->SetActive(false);
    // Runs beside the wait below, so a slow answer does not lock the player in the window.
    Tween waiting = Tween::Call(*this, patience, [this] { _closeButton->SetActive(true); }).Unscaled();
    try {
        co_await DiNodeExternal::Get<MailService>()->ClaimMail(_data);
    } catch (const std::exception& error) {
        Log::Error(error.what(), this);
    }
    // Reached after a failure too, or the next press would end at the check in `Claim`.
    _isClaiming = false;
    waiting.Kill();
    _closeButton->SetActive(true);
    if (!_data->clamied) co_return; // false also if a later fetch has replaced the letter, as nothing was claimed then

    DiNodeExternal::Get<CollectMailAttachments>()->Collect(_resourcesInfo, *_data);
    UISounds::Instance().PlayClaimSound();
    _claimButton->SetInteractive(false);
    Tween::Alpha(_claimButton->Require<Group>(), 0, claimButtonSeconds).Unscaled();
    _claimedMark->SetActive(true);
}
