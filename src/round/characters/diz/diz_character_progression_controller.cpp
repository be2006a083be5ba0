/*
 * Feeds what happens in a shot to Diz's progression model. As actions start, a match not triggered
 * by a projectile lengthens the row, while some other actions only protect it. Once the reactions
 * finish, an unprotected row is reset, provided that the config contains the item type in the
 * message.
 */
#include "round/characters/diz/diz_character_progression_controller.h"

namespace velmora
{
void DizCharacterProgressionController::Initialize()
{
    using Self = DizCharacterProgressionController;
    _levelController.LevelIntroduced.Add(this, &Self::OnLevelIntroduced);
    _executor.ActionExecutionStarting.Add(this, &Self::OnActionExecutionStarting);
    MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &Self::OnReactionsFinished);
}

void DizCharacterProgressionController::OnActionExecutionStarting(const BubblesActionVo& action)
{
    // A match triggered by a projectile goes on to the test below, where it can still protect the
    // row by popping a helper.
    if (action.IsMatch && !action.IsTriggeredByProjectile)
    {
        _poppedAnyProgressKeepingBubble = true;
        Forget(_model.HandleMatchAsync());
        return;
    }
    if (action.ActionType == BubbleActionType::PaintAndChangeGridItemType || WillPopHelper(action))
        _poppedAnyProgressKeepingBubble = true;
}

bool DizCharacterProgressionController::WillPopHelper(const BubblesActionVo& action) const
{
    return _destroyable.IsDestroyable(action.ActionType) &&
           std::ranges::any_of(action.GridItemIds,
                               [this](GridItemId id)
                               {
                                   auto* view = _bubbleViewsRepository.Get(id);
                                   return view && GridItemTypes::Helpers.Contains(view->Type());
                               });
}

void DizCharacterProgressionController::OnReactionsFinished(const Message& message)
{
    // The flag is cleared whether or not the row is reset, so nothing carries over into the next
    // shot.
    bool isRowKept = std::exchange(_poppedAnyProgressKeepingBubble, false);
    if (!isRowKept && _config.Match(message.Data<ReactionsFinishedMessagePayload>().ItemType))
        Forget(_model.ResetAsync());
}
}
