#pragma once

#include "engine/base/disposable.h"
#include "engine/time/time_span.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "tournaments/played/tournaments_status_model.h"
#include "tournaments/rewards/tournament_reward_views.h"

namespace velmora
{
// What a tournament costs: coins, tickets or both. A free one costs 0 coins.
class TournamentCostView : public Component
{
public:
    static void Describe(Fields<TournamentCostView>& fields);
    void Show(int coins, int tickets);

private:
    Ref<SceneObject> _coinsPanel;
    Ref<Label> _costCoinsText;
    Ref<SceneObject> _ticketsPanel;
    Ref<Label> _costTicketsText;
};

// A tournament's card: what it is called, how long it takes, who plays, what there is to win and what it costs. One
// that was played waits for its results or has them.
class TournamentView : public Component
{
public:
    static void Describe(Fields<TournamentView>& fields);

    Event<> PlayButtonClicked;
    Event<> InfoButtonClicked;
    Event<> PanelButtonClicked; // anywhere else on the card

    SceneObject& PlayButton() const { return _playButton->Object(); }
    void Init(const std::string& tournamentName, int playerCount, TimeSpan duration);
    void SetEntryCost(int costCoins, int costTickets);
    // Chests, as many as there is room for, or else the coins of all places.
    void SetPrizePool(const TournamentConfiguration& tournament, const TournamentRewardViews& views);
    void UpdateStatus(TournamentStatus status);
    // Until it is given back, nothing but the play button can be pressed: a lesson shows it.
    [[nodiscard]] Disposable AllowOnlyPlay();

protected:
    void Awake() override;

private:
    Ref<Button> _playButton;
    Ref<Button> _infoButton;
    Ref<Button> _panelButton;
    Ref<Label> _tournamentNameText;
    Ref<Label> _timeText;
    Ref<Label> _playerCountText;
    Ref<TournamentCostView> _cost;
    Ref<Label> _playButtonText;
    Ref<Image> _frameImage;
    std::vector<std::string> _frameVariants; // of one that was played, and of one to enter
    Ref<Label> _prizePoolText;
    Ref<SceneObject> _coinsPrizePoolContainer;
    Ref<SceneObject> _chestsPrizePoolContainer;
    int _maxChestsCount = 3;
    bool _isFree = false;
};
}
