/*
 * Tints the drops and starts the swelling of the item's view, then leaves the waiting to
 * ParticlesPopEffect. Without a view only that wait remains.
 */
#include "grid/pop_effects/bubble_pop_effect.h"

#include "engine/tweens/tweens.h"
#include "grid/grid_item_type_to_colors.h"

namespace velmora
{
namespace
{
const RegisterComponent<BubblePopEffect> BubblePopEffectRegistered;
}

void BubblePopEffect::Describe(Fields<BubblePopEffect>& fields)
{
    fields("drops", &BubblePopEffect::_drops)("swelling", &BubblePopEffect::_swelling).Of<PopEffect>();
}

void BubblePopEffect::Construct(const BubbleViewsRepository& views, const IBubbleGameSettings& settings)
{
    _views = &views;
    _settings = &settings;
}

Task<> BubblePopEffect::PlayAsyncImplementation(GridItemId id)
{
    if (auto* view = _views->Get(id))
    {
        Color(view->Type());
        auto& bubble = view->Object();
        // Not awaited, so it runs beside the particles. It lasts as long as the important part:
        // 150 ms become 0.15 s.
        Scale(bubble, Scaled(bubble.LocalScale(), _swelling),
              static_cast<float>(ImportantFinishedAfterIntervalInMs()) / 1000);
    }
    return ParticlesPopEffect::PlayAsyncImplementation(id);
}

void BubblePopEffect::Color(GridItemType type)
{
    auto& colors = GridItemTypeToColors::ColorsOf(type);
    // With two colours, drops 0 and 2 get the first, 1 and 3 the second. HasColor keeps None from
    // reaching GetTypeByColor, which throws when it finds no type.
    for (std::size_t i = 0; i < _drops.size() && GridItemTypeToColors::HasColor(type); i++)
    {
        auto plain = GridItemTypeToColors::GetTypeByColor(colors[i % colors.size()]);
        if (auto* settings = _settings->GetBubbleSettingsByType(plain))
            _drops[i]->SetTint(settings->BaseColor);
    }
}
}
