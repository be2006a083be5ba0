/*
 * Shows a box: sets its sprites by item type and runs its opening, breaking and flying through the
 * BoxAnimator. Construct supplies the config and the signal bus, and has to come before Awake,
 * which already looks up sprites. From then on a change of the item's type sets the sprites anew.
 * AnimatePopAsync gives the pop executor two tasks, one to wait for before popping and one before
 * destroying.
 */
#include "items/boxes/box_view.h"

#include "foundation/sound/play_sound.h"
#include "grid/grid_item_types.h"

namespace velmora
{
namespace
{
const RegisterComponent<BoxView> BoxViewRegistered;
}

void BoxView::Describe(Fields<BoxView>& fields)
{
    fields("top", &BoxView::_top)("outside", &BoxView::_outside)("inside", &BoxView::_inside);
    fields("wings", &BoxView::_wings);
    fields("boxAnimator", &BoxView::_boxAnimator);
    fields("topPiecesParticle", &BoxView::_topPiecesParticle);
    fields("topBreakParticle", &BoxView::_topBreakParticle);
    fields("bottomPiecesParticle", &BoxView::_bottomPiecesParticle);
    fields("bottomBreakParticle", &BoxView::_bottomBreakParticle);
    fields("initialStateClosed", &BoxView::_initialStateClosed);
    fields("initialStateOpened", &BoxView::_initialStateOpened);
}

void BoxView::Construct(const BoxConfig& config, SignalBus& signalBus)
{
    _boxConfig = &config;
    _signalBus = &signalBus;
}

void BoxView::Awake()
{
    auto type = BubbleView().Type();
    // The type at this moment picks the animator's starting state. Later type changes swap the
    // sprites but don't come back here.
    _boxAnimator->Init(GridItemTypes::ClosedBoxes.Contains(type) ? _initialStateClosed : _initialStateOpened);
    BubbleView().GridItemTypeChanged.Add(this, &BoxView::OnTypeChanged);
    SetColoredSprites(type);
}

void BoxView::SetColoredSprites(GridItemType type)
{
    auto& sprites = _boxConfig->GetEntry(type);
    _top->SetSprite(sprites.TopSprite);
    _outside->SetSprite(sprites.OutsideSprite);
    _inside->SetSprite(sprites.BackSprite);
    _topBreakParticle->SetSprite(0, sprites.TopSprite);
    _bottomBreakParticle->SetSprite(0, sprites.BottomBrokenLeft);
    _bottomBreakParticle->SetSprite(1, sprites.BottomBrokenRight);
    // Slot i of the lid's and of the bottom's pieces gets the same sprite, so both particle
    // systems follow the order of the config's list.
    for (std::size_t i = 0; i < sprites.Particles.size(); i++)
    {
        _topPiecesParticle->SetSprite(i, sprites.Particles[i]);
        _bottomPiecesParticle->SetSprite(i, sprites.Particles[i]);
    }
}

BoxView::Animation BoxView::AnimatePopAsync()
{
    // Read once, so that the sound and both animations agree whatever the listeners of BoxOpening
    // do in between.
    bool isClosed = GridItemTypes::ClosedBoxes.Contains(BubbleView().Type());
    // Listeners are told before the animator is asked to open the lid, so that what lies below can
    // be made ready. An open box that breaks tells nothing.
    if (isClosed)
        Tell("A box opens", BoxOpening, *this);
    PlaySoundEffect(isClosed ? BoxOpensSoundName : BoxBreaksSoundName);
    auto important = isClosed ? _boxAnimator->OpenBoxImportantAsync() : _boxAnimator->DisappearImportantBoxAsync();
    return {important, isClosed ? _boxAnimator->OpenBoxAsync() : _boxAnimator->DisappearBoxAsync()};
}

void BoxView::StartFly()
{
    PlaySoundEffect(BoxFlyingSoundName);
    _boxAnimator->StartFly();
}

void BoxView::PlaySoundEffect(const char* name) const
{
    PlaySound(*_signalBus, name, MixerGroups::Helper, 0.9f);
}
}
