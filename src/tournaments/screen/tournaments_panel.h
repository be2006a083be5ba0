#pragma once

#include "engine/tweens/tween.h"
#include "engine/visuals/particle_system.h"
#include "engine/widgets/scroll_view.h"
#include "tournaments/screen/tournament_view.h"
#include "ui/panels/base_panel.h"
#include "ui/parts/inventory_panel_item_tooltip_view.h"

namespace velmora
{
// The lobby's left screen: all tournaments under each other, and what the player has to enter them.
class TournamentsPanel : public BasePanel
{
public:
    static void Describe(Fields<TournamentsPanel>& fields);

    Button& InfoButton() const { return *_infoButton; }
    Button& TicketsButton() const { return *_ticketsButton; }
    InventoryPanelItemTooltipView& TicketsTooltip() const { return *_ticketsTooltip; }
    ScrollView& ScrollRect() const { return *_scrollRect; }
    // Where coins and tickets are counted.
    SceneObject& CoinsTarget() const { return *_coinsTarget; }
    SceneObject& TicketsPanelCounter() const { return *_ticketsTarget; }

    TournamentView& AddCard() const { return _tournamentViewTemplate.Create(&_scrollRect->Content()); }
    // Nothing is seen before it is all there.
    void SetActive(bool isActive) { _content->SetActive(isActive); }
    // Until it is given back.
    [[nodiscard]] Disposable DisableScrolling();
    void UpdateCoins(int value);
    void UpdateCoinsAsync(int value, int prevValue);
    void UpdateTickets(int value) { _ticketsPanelCounter->SetText(std::to_string(value)); }
    // From a place in the world to their counter. Ends when the first is there.
    Task<> FlyCoinsAsync(Vec2 startPosition);

private:
    Task<> DestroyWhenLandedAsync(Ref<ParticleSystem> coins);

    Ref<SceneObject> _content;
    Template<TournamentView> _tournamentViewTemplate{"TournamentCard"};
    Ref<Button> _infoButton;
    Ref<Button> _ticketsButton;
    Ref<ScrollView> _scrollRect;
    Ref<Label> _ticketsPanelCounter;
    Ref<Label> _coinsPanelCounter;
    Ref<InventoryPanelItemTooltipView> _ticketsTooltip;
    Ref<SceneObject> _ticketsTarget;
    Ref<SceneObject> _coinsTarget;
    std::string _coinsFlyEffectTemplate = "FlyingCoins";
    float _counterDelay = 0;
    float _counterDuration = 0.8f;
    Tween _counting;
};
}
