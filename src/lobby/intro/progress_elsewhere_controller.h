#pragma once

#include "account/cloud_save/user_progress_resolver.h"
#include "foundation/loading/loading_controller.h"
#include "level/features/features_model.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// Players go on with their account on another machine, also while the game stays open here for days. Whenever they come
// to the lobby, or back to its window, they go on from there. Whoever would lose something by it says first which save
// they keep.
class ProgressElsewhereController : public IInitializable
{
public:
    ProgressElsewhereController(CancellationToken lobbyToken, LobbyInitializedActionsQueue& queue,
                                const IFeaturesModel& features, LoadingController& loading,
                                UserProgressResolver& progress)
        : _lobbyToken(std::move(lobbyToken))
        , _queue(queue)
        , _features(features)
        , _loading(loading)
        , _progress(progress)
    {
    }
    void Initialize() override;

private:
    // Nothing else is shown in the lobby so long. A slower answer comes later.
    static constexpr double SecondsForAnswer = 2;

    void OnFocusChanged(bool hasFocus);
    Task<> LookFirstAsync();
    Task<> SettleLaterAsync(Task<bool> looking);
    Task<> SettleAsync();

    CancellationToken _lobbyToken;
    LobbyInitializedActionsQueue& _queue;
    const IFeaturesModel& _features;
    LoadingController& _loading;
    UserProgressResolver& _progress;
    bool _hasAsked = false; // once a lobby
};
}
