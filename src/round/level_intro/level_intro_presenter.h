#pragma once

#include "level/file/bubble_level_vo_factory.h"
#include "level/records/levels_repository.h"
#include "round/level_intro/level_intro_popup.h"
#include "round/level_intro/level_intro_window_id_provider.h"
#include "round/pre_level_boosters/i_pre_level_booster_panel_parent_presenter.h"
#include "ui/network/network_issues_window_presenter.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

#include <optional>

namespace velmora
{
// Stands between the play button and the level. Who wants to show something before the level starts holds
// BeforeContinue, or vetoes it.
class LevelIntroPresenter : public BaseWindowPresenter<LevelIntroPopup, LevelIntroPopupProps>,
                            public IPreLevelBoosterPanelParentPresenter
{
public:
    LevelIntroPresenter(UIFrame& frame, LevelCharacterView::Factory& characters,
                        const LevelIntroWindowIdProvider& windowIds, const BubbleLevelVoFactory& levelFactory,
                        const IFeaturesModel& features, const ILevelsRepository& levels,
                        NetworkIssuesWindowPresenter& networkIssues, CancellationToken lifetimeToken)
        : BaseWindowPresenter(frame, ScreenIds::LevelIntroPopup)
        , _characters(characters)
        , _windowIds(windowIds)
        , _levelFactory(levelFactory)
        , _features(features)
        , _levels(levels)
        , _networkIssues(networkIssues)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    Event<> ContinueClick; // the level may start
    Event<IDeferredInvocation&> BeforeContinue;

    // Whether it opened. A level that can't be read is an error, and the player hears of it.
    Task<bool> TryShowPopupAsync(int levelId);
    // From the call until the window has gone.
    bool IsIntroducing() const { return _isPreparing || IsWindowOpenOrOpening(); }

    void LockInput() { SetInputEnabled(false); }
    void UnlockInput() { SetInputEnabled(true); }

    // The level that is introduced, while it is.
    const velmora::BubbleLevelVo* BubbleLevelVo() const override { return _levelFile ? &*_levelFile : nullptr; }
    const velmora::LevelVo* LevelVo() const { return _level ? &*_level : nullptr; }

protected:
    void OnCloseButtonClicked() override;
    void OnContinueButtonClicked() override;

private:
    Task<bool> OpenAsync(int levelId);
    Task<Ref<LevelCharacterView>> CreateCharacterAsync();
    Task<> ContinueAsync();
    void SetInputEnabled(bool enabled);
    void ForgetLevel();

    LevelCharacterView::Factory& _characters;
    const LevelIntroWindowIdProvider& _windowIds;
    const BubbleLevelVoFactory& _levelFactory;
    const IFeaturesModel& _features;
    const ILevelsRepository& _levels;
    NetworkIssuesWindowPresenter& _networkIssues;
    CancellationToken _lifetimeToken;

    bool _isPreparing = false;
    AssetHandle<Ref<SceneObject>> _character;
    std::optional<velmora::BubbleLevelVo> _levelFile;
    std::optional<velmora::LevelVo> _level;
};
}
