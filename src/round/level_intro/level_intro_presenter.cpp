/*
 * Leads the player from the choice of a level to its start. TryShowPopupAsync guards against a
 * second introduction and handles failures, while OpenAsync reads the level, picks the window and
 * builds its views. After the continue button, ContinueAsync waits for the listeners of
 * BeforeContinue and raises ContinueClick unless one has vetoed. _level and _levelFile hold the
 * introduced level throughout and are cleared once it is over.
 */
#include "round/level_intro/level_intro_presenter.h"

#include "engine/scene/destroy_at_end.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

namespace velmora
{
Task<bool> LevelIntroPresenter::TryShowPopupAsync(int levelId)
{
    // An id that the repository doesn't know counts as past the last level, which is no error: the
    // answer is false, without a message.
    bool isPastTheLast = !_levels.FindLevelVoById(levelId);
    if (IsIntroducing() || isPastTheLast)
        co_return false;
    // Set before anything is awaited, so a second call during loading gets false. The guard below
    // clears it on every way out, exceptions included.
    _isPreparing = true;
    Disposable prepared([this] { _isPreparing = false; });
    try
    {
        if (co_await OpenAsync(levelId))
            co_return true;
        ForgetLevel();
        co_return false;
    }
    catch (const OperationCancelled&)
    {
        // Leaving the lobby is no network problem, so the player gets no message.
        throw;
    }
    catch (...)
    {
        ForgetLevel();
        _networkIssues.ShowMessage();
        throw;
    }
}

// Returns false when there is no goal view or the window doesn't open; a level that can't be read
// throws instead. Relies on the caller having checked that the id exists, since value() throws
// otherwise.
Task<bool> LevelIntroPresenter::OpenAsync(int levelId)
{
    _level = _levels.FindLevelVoById(levelId).value();
    _levelFile = _levelFactory.ParseLevel(_levels.GetConfig(levelId), _level->ConfigFilePath);
    // The first goal is read with front() below, which needs a list that isn't empty.
    if (!_levelFile->Goals || _levelFile->Goals->empty())
        throw std::invalid_argument(fmt::format("Level {} has no goal", levelId));
    // Must follow the parsing, because the look depends on the level's content as well as on its
    // difficulty.
    TryChangeWindowId(_windowIds.GetId(_level->LevelDifficulty, *_levelFile));

    auto properties = std::make_shared<LevelIntroPopupProps>();
    properties->LevelId = levelId;
    Ref<LevelInfoView> info;
    Tell("A level's goal is shown", [&] { info = &LevelInfoView::Factory().Create(_levelFile->Goals->front()); });
    if (!info)
        co_return false;
    // Destroys the goal view on every early exit from here on, including a cancelled wait, until
    // the window has taken it over.
    auto discard = DestroyAtEnd(info);
    // Kept out of sight while the character loads; the popup activates it when it puts it in
    // place.
    info->Object().SetActive(false);
    properties->LevelInfoView = info;
    properties->LevelCharacterView = co_await CreateCharacterAsync();
    if (!_features.IsFeatureEnabled(FeatureType::DisableLevelCompleteCoinsRewards))
        properties->CoinsReward = _level->CoinsReward;
    bool isShown = co_await TryInstantiateAndOpenWindowAsync(std::move(properties), {}, _lifetimeToken);
    // Who has left the lobby isn't sent into the level.
    _lifetimeToken.ThrowIfCancelled();
    if (!isShown)
        co_return false;
    // The window shows the view now and destroys it when another replaces it.
    discard.Cancel();
    co_return true;
}

// A level can be played without anybody who invites to it.
Task<Ref<LevelCharacterView>> LevelIntroPresenter::CreateCharacterAsync()
{
    _character.Release(); // of the last level
    // Held in a member, so that the asset stays loaded after this coroutine has ended, for as long
    // as the window shows it.
    _character = _characters.Create(_level->LevelDifficulty, *_levelFile);
    if (!_character.IsValid())
        co_return nullptr;
    // A level without its character is better than none.
    co_await Attempt("Inviting a character", WaitFor(_character.Done(), _lifetimeToken));
    // A failed load ends here as well, and null leaves the character's place empty.
    if (!_character.IsSuccessful())
        co_return nullptr;
    auto object = _character.Result();
    object->SetActive(false);
    co_return &object->Require<LevelCharacterView>();
}

void LevelIntroPresenter::SetInputEnabled(bool enabled)
{
    if (auto view = View())
        view->LockInput(enabled);
}

// Afterwards BubbleLevelVo() and LevelVo() return null, and pointers obtained from them earlier
// are no longer valid.
void LevelIntroPresenter::ForgetLevel()
{
    _levelFile.reset();
    _level.reset();
}

void LevelIntroPresenter::OnCloseButtonClicked()
{
    BaseWindowPresenter::OnCloseButtonClicked();
    ForgetLevel();
}

void LevelIntroPresenter::OnContinueButtonClicked()
{
    BaseWindowPresenter::OnContinueButtonClicked();
    Forget(ContinueAsync());
}

// Runs on after the click handler has returned. The level is forgotten only at the end, so
// listeners of BeforeContinue and ContinueClick can still read it; a veto or a cancelled wait
// clears it too.
Task<> LevelIntroPresenter::ContinueAsync()
{
    Disposable introduced([this] { ForgetLevel(); });
    AwaitableDeferredInvocation starting([] {}, false);
    Tell("A level is about to start", [&] { starting.Announce(BeforeContinue); });
    // Goes on only when the listeners that hold the start have let go.
    co_await WaitFor(starting.WaitForInvocationAsync(), _lifetimeToken);
    // The lobby lets go of everything when it is left. The level has begun then.
    _lifetimeToken.ThrowIfCancelled();
    if (!starting.IsCancelled())
        ContinueClick();
}
}
