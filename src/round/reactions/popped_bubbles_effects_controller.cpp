#include "round/reactions/popped_bubbles_effects_controller.h"

#include "level/session/non_countable_bubbles_config.h"
#include "shooting/view/shooter_face.h"

namespace velmora
{
PoppedBubblesWinType PoppedBubblesConfig::GetWinType(int destroyedBubbles) const
{
    if (destroyedBubbles >= BigWinAmount)
        return PoppedBubblesWinType::Big;
    return destroyedBubbles >= RegularWinAmount ? PoppedBubblesWinType::Regular : PoppedBubblesWinType::Minor;
}

void PoppedBubblesEffectsController::Initialize()
{
    _pops.BubblePopped.Add(this, &PoppedBubblesEffectsController::OnBubblePopped);
    _shooter.BubbleFiring.Add(this, &PoppedBubblesEffectsController::OnBubbleFiring);
}

void PoppedBubblesEffectsController::OnBubblePopped(IBubbleView& view, bool)
{
    if (!NonCountableBubblesConfig::IsNonCountable(view.Type()))
        _destroyedBubblesCount++;
}

void PoppedBubblesEffectsController::TryShowEffect()
{
    auto win = _config.GetWinType(std::exchange(_destroyedBubblesCount, 0));
    if (win == PoppedBubblesWinType::Minor)
        return;
    if (auto* face = _shooter.View().Object().GetInChildren<ShooterFace>())
        face->BeGlad();
    if (win != PoppedBubblesWinType::Big)
        return;
    if (!_bigWin)
        _bigWin = _bigWinTemplate.Create();
    _bigWin->ShowBigWin();
}

void PoppedBubblesEffectsController::ShowLoss()
{
    if (auto* face = _shooter.View().Object().GetInChildren<ShooterFace>())
        face->BeSorry();
}
}
