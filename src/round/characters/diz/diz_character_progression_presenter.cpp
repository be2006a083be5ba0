/*
 * Passes the model's events on to Diz's view. Initialization and consuming send it sprites, and a
 * change of progress moves the meter while the model waits for it. The level's start of failing or
 * succeeding shows an emotion, which nothing here waits for.
 */
#include "round/characters/diz/diz_character_progression_presenter.h"

#include "engine/tasks/waits.h"

#include <fmt/format.h>

namespace velmora
{
void DizCharacterProgressionPresenter::Initialize()
{
    using Self = DizCharacterProgressionPresenter;
    _model.Initialized.Add(this, &Self::OnInitialized);
    _model.Consuming.Add(this, &Self::OnConsuming);
    _model.ProgressChanging.Add(this, &Self::OnProgressChanging);
    _levelController.LevelStartFailing.Add(this, &Self::OnLevelStartFailing);
    _levelController.LevelSucceeding.Add(this, &Self::OnLevelSucceeding);
}

std::vector<Sprite> DizCharacterProgressionPresenter::GetSprites(int checkpoint) const
{
    auto& checkpoints = _model.CheckpointConfigs();
    std::vector<Sprite> sprites;
    // The index wraps round, so the last checkpoint is followed by the first: with 3 checkpoints,
    // 2 gives the sprites of 2 and 0. A single checkpoint gives one sprite, not the same one
    // twice.
    for (std::size_t i = 0; i < std::min<std::size_t>(checkpoints.size(), 2); i++)
    {
        auto type = checkpoints[(checkpoint + i) % checkpoints.size()].GridItemType;
        auto* settings = _gameSettings.GetBubbleSettingsByType(type);
        if (!settings)
            throw std::invalid_argument(fmt::format("Diz can't throw \"{}\": it has no settings", EnumName(type)));
        sprites.push_back(settings->Sprite);
    }
    return sprites;
}

void DizCharacterProgressionPresenter::OnConsuming()
{
    // The model moves its index only after this event, hence the + 1. With a single checkpoint
    // there is no second sprite, and the view isn't told.
    if (auto sprites = GetSprites(_model.CurrentCheckpointIndex() + 1); sprites.size() == 2)
        Forget(View().ConsumeAsync(std::move(sprites)));
}

void DizCharacterProgressionPresenter::OnProgressChanging(float progress, IDeferredInvocation& changing)
{
    Forget(ShowProgressAsync(progress, changing.Lock()));
}

// The unnamed parameter keeps the model's change locked for as long as this coroutine lives, which
// makes the model wait for the meter.
Task<> DizCharacterProgressionPresenter::ShowProgressAsync(float progress, Disposable)
{
    co_await WasCancelled(View().SetProgressAsync(progress));
}
}
