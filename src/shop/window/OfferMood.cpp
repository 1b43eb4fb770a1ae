/*
 * Turns the game's sound down behind an offer and back up, and raises the counters of money above
 * it. Without an audio manager or counters, the calls simply do nothing.
 */
#include "shop/window/OfferMood.hpp"
#include "shop/window/UI_IAP_Shop.hpp"
#include "sounds/AudioHandler.hpp"
#include "sounds/AudioManager.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"

void OfferMood::MuffleMusic(bool isMuffled)
{
    if (const Ref audio = AudioManager::Instance())
        isMuffled ? audio->SetMusicFilter() : audio->SetDefaultMusicFilter();
}

void OfferMood::MuffleWorld(bool isMuffled)
{
    MuffleMusic(isMuffled);
    const Ref audio = AudioManager::Instance();
    // With the sounds off, the volumes of effects and ambience stay untouched, but the music
    // filter has been switched already.
    if (!audio || !AudioHandler::SoundsOn()) return;
    isMuffled ? audio->SetSFXLowVolume() : audio->SetDefaultSFXVolume();
    isMuffled ? audio->SetAmbianceVolumeLow() : audio->SetAmbianceDefaultVolume();
}

void OfferMood::LiftCounters(bool areLifted)
{
    // An open shop takes over the request and the counters are not touched here.
    if (const Ref shop = UI_IAP_Shop::Find(); shop && shop->IsShowed()) return shop->LiftCountersLater(areLifted);
    if (const Ref counters = UIManager::GetModule<UIMoneys>()) counters->SetOverlayHightlight(areLifted);
}

bool OfferMood::AreCountersLifted()
{
    const Ref counters = UIManager::GetModule<UIMoneys>();
    return counters && counters->IsOverlayEnabled;
}
