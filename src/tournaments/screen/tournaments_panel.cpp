/*
 * Drives the coins and the scrolling of the tournaments' panel. UpdateCoins sets the counter at
 * once and UpdateCoinsAsync moves it there over time; both share _counting, so each ends a count
 * that came before. FlyCoinsAsync sends an effect to the counter and finishes at the first
 * landing, while DestroyWhenLandedAsync stays behind to clear the effect away.
 */
#include "tournaments/screen/tournaments_panel.h"

#include "animation/projectiles/particle_attractor.h"
#include "economy/goods/coins_formatter.h"
#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/canvas.h"

namespace velmora
{
namespace
{
const RegisterComponent<TournamentsPanel> TournamentsPanelRegistered;
}

void TournamentsPanel::Describe(Fields<TournamentsPanel>& fields)
{
    fields.Of<BasePanel>();
    fields("content", &TournamentsPanel::_content)("card", &TournamentsPanel::_tournamentViewTemplate);
    fields("infoButton", &TournamentsPanel::_infoButton)("ticketsButton", &TournamentsPanel::_ticketsButton);
    fields("scrollRect", &TournamentsPanel::_scrollRect);
    fields("ticketsPanelCounter", &TournamentsPanel::_ticketsPanelCounter);
    fields("coinsPanelCounter", &TournamentsPanel::_coinsPanelCounter);
    fields("ticketsTooltip", &TournamentsPanel::_ticketsTooltip);
    fields("ticketsTarget", &TournamentsPanel::_ticketsTarget)("coinsTarget", &TournamentsPanel::_coinsTarget);
    fields("coinsFlyEffect", &TournamentsPanel::_coinsFlyEffectTemplate);
    fields("counterDelay", &TournamentsPanel::_counterDelay);
    fields("counterDuration", &TournamentsPanel::_counterDuration);
}

Disposable TournamentsPanel::DisableScrolling()
{
    _scrollRect->SetEnabled(false);
    // The list is captured as a Ref since it may be gone by the time this is released.
    return Disposable(
        [list = _scrollRect]
        {
            if (list)
                list->SetEnabled(true);
        });
}

void TournamentsPanel::UpdateCoins(int value)
{
    // A count still running would write over the new text on its next step.
    _counting.Kill();
    _coinsPanelCounter->SetText(CoinsFormatter::Format(value));
}

void TournamentsPanel::UpdateCoinsAsync(int value, int prevValue)
{
    _counting.Kill();
    // From 100 to 250 the text waits for _counterDelay and then runs through the values within
    // _counterDuration, fastest at the start.
    _counting = Count(*this, prevValue, value, _counterDuration, [this](long long coins)
                      { _coinsPanelCounter->SetText(CoinsFormatter::Format(static_cast<int>(coins))); })
                    .Delay(_counterDelay)
                    .Ease(Ease::OutQuad);
}

Task<> TournamentsPanel::FlyCoinsAsync(Vec2 startPosition)
{
    auto token = Token();
    auto* canvas = Canvas::Of(Object());
    // The panel itself is the parent only when it has no canvas.
    auto& coins = Instantiate(_coinsFlyEffectTemplate, canvas ? &canvas->Object() : &Object());
    coins.SetPosition(startPosition);
    coins.Require<ParticleAttractor>().SetTarget(_coinsTarget->Position());
    auto& system = coins.Require<ParticleSystem>();
    system.Play();
    auto firstLanded = WaitForEvent(system.ParticleDied, token);
    // Not awaited: other coins may still be in the air when the first lands, and the effect has to
    // live until they are down.
    Forget(DestroyWhenLandedAsync(system));
    co_await firstLanded;
}

Task<> TournamentsPanel::DestroyWhenLandedAsync(Ref<ParticleSystem> coins)
{
    // The effect can be destroyed from elsewhere during the wait, so a lost Ref ends it too and is
    // looked at again before Destroy.
    co_await WaitUntil([coins] { return !coins || !coins->IsAlive(); }, Token());
    if (coins)
        coins->Object().Destroy();
}
}
