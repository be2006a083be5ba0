/*
 * Declares the lobby icon as a panel that draws and a controller that decides what it draws. The
 * controller feeds the panel from the model and the config, and chooses between the effect for
 * added coins and the one for a full jar.
 */
#pragma once

#include "foundation/scenes/scene_loader.h"
#include "lobby/icons/event_icon_presenter.h"
#include "offers/piggy_bank/piggy_bank_config.h"
#include "offers/piggy_bank/piggy_bank_jar.h"
#include "offers/piggy_bank/piggy_bank_main_window.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// The jar beside the room, with its coins.
class PiggyBankLobbyIconPanel : public EventIcon
{
public:
    static void Describe(Fields<PiggyBankLobbyIconPanel>& fields);

    // Full means exactly maxCoins. The label then reads "Full" instead of a number: with a maximum
    // of 1000, 999 still shows as a number.
    void SetCoins(int coins, int maxCoins);
    // What the last level brought drops in. A full jar is glad of it.
    Task<> ShowCoinsChangeIndicationAsync(int addedCoins);
    Task<> ShowFullAsync() { return _fullEffect->PlayAsync(Token()); }

private:
    Ref<PiggyBankJar> _jar;
    Ref<Label> _coins;
    Ref<Label> _change;
    Ref<Effect> _coinsEffect;
    Ref<Effect> _fullEffect;
    // Set by SetCoins, which therefore has to run before ShowCoinsChangeIndicationAsync reads it.
    bool _isFull = false;
};

class PiggyBankLobbyIconController : public EventIconPresenter<PiggyBankLobbyIconPanel>
{
public:
    PiggyBankLobbyIconController(UIFrame& frame, LobbyTopIconsController& icons, PiggyBankModel& model,
                                 const PiggyBankConfigService& config, const PreviousSceneModel& previousScene,
                                 PiggyBankMainWindowController& main)
        : EventIconPresenter(frame, icons, ScreenIds::PiggyBankLobbyIconPanel, FeatureTopPanel::PiggyBank, Side::Right)
        , _model(model)
        , _config(config)
        , _previousScene(previousScene)
        , _main(main)
    {
    }
    // What has changed since the player was last here, once.
    void PlayIconIndication();

protected:
    void InitView() override;

private:
    void UpdateCoins(int coins);
    void OnClicked();
    // Asks the service each time, so new configurations count from the next update on. It is 0
    // without a config.
    int MaxCoins() const { return _config.Config() ? _config.Config()->MaxCoins : 0; }

    PiggyBankModel& _model;
    const PiggyBankConfigService& _config;
    // Lets a full jar without a recorded change play its effect only after a level.
    const PreviousSceneModel& _previousScene;
    PiggyBankMainWindowController& _main;
};
}
