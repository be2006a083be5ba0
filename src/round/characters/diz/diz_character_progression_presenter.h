#pragma once

#include "engine/container/container.h"
#include "grid/bubble_game_settings.h"
#include "level/characters/level_character_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/characters/diz/i_diz_character_progression_model.h"
#include "round/characters/diz/i_diz_character_view.h"

namespace velmora
{
// Shows on Diz's meter how the row of matches goes, and lets him be glad or sad about it.
class DizCharacterProgressionPresenter : public IInitializable
{
public:
    DizCharacterProgressionPresenter(WithId<Lazy<ICharacterView>, CharacterId::Diz> view,
                                     IDizCharacterProgressionModel& model, const IBubbleGameSettings& gameSettings,
                                     IBubbleLevelController& levelController)
        : _view(std::move(view.value))
        , _model(model)
        , _gameSettings(gameSettings)
        , _levelController(levelController)
    {
    }
    void Initialize() override;

private:
    IDizCharacterView& View() const { return dynamic_cast<IDizCharacterView&>(*_view); }
    void OnInitialized() { View().Init(GetSprites(_model.CurrentCheckpointIndex())); }
    void OnConsuming();
    void OnProgressChanging(float progress, IDeferredInvocation& changing);
    void OnLevelStartFailing() { Forget(View().ShowSadEmotionAsync()); }
    void OnLevelSucceeding() { Forget(View().ShowHappyEmotionAsync()); }
    Task<> ShowProgressAsync(float progress, Disposable hold);
    // Of this checkpoint and the one that follows it, if there is another.
    std::vector<Sprite> GetSprites(int checkpoint) const;

    Lazy<ICharacterView> _view;
    IDizCharacterProgressionModel& _model;
    const IBubbleGameSettings& _gameSettings;
    IBubbleLevelController& _levelController;
};
}
