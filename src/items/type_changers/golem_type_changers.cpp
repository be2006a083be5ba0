/*
 * Shows a golem as open or closed, through an animator trigger or by swapping a sprite. Both
 * variants act at once and return a finished task, so a caller goes on without waiting for the
 * animation. Types other than the two golem ones leave the picture as it is.
 */
#include "items/type_changers/golem_type_changers.h"

namespace velmora
{
namespace
{
const RegisterComponent<AnimatorGridItemTypeChangerView> AnimatorGridItemTypeChangerViewRegistered;
const RegisterComponent<SpriteGridItemTypeChangerView> SpriteGridItemTypeChangerViewRegistered;
}

void AnimatorGridItemTypeChangerView::Describe(Fields<AnimatorGridItemTypeChangerView>& fields)
{
    fields("animator", &AnimatorGridItemTypeChangerView::_animator);
}

Task<> AnimatorGridItemTypeChangerView::ChangeTypeAsync(GridItemType newGridItemType, CancellationToken)
{
    // The animator needs triggers of exactly these names.
    if (newGridItemType == GridItemType::GolemClosed)
        _animator->SetTrigger("Closing");
    else if (newGridItemType == GridItemType::GolemOpened)
        _animator->SetTrigger("Opening");
    return DoneTask();
}

void SpriteGridItemTypeChangerView::Describe(Fields<SpriteGridItemTypeChangerView>& fields)
{
    fields("spriteRenderer", &SpriteGridItemTypeChangerView::_spriteRenderer);
    fields("opened", &SpriteGridItemTypeChangerView::_opened)("closed", &SpriteGridItemTypeChangerView::_closed);
}

Task<> SpriteGridItemTypeChangerView::ChangeTypeAsync(GridItemType newGridItemType, CancellationToken)
{
    // Setting the sprite is the whole change, so there is nothing to cancel.
    if (newGridItemType == GridItemType::GolemClosed)
        _spriteRenderer->SetSprite(_closed);
    else if (newGridItemType == GridItemType::GolemOpened)
        _spriteRenderer->SetSprite(_opened);
    return DoneTask();
}
}
