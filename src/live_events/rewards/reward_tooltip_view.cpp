/*
 * Draws the tooltip: a sentence, the rewards with their amounts, and a bubble that points at a
 * spot. Fill hides the content and gives each reward that has a picture the next free placeholder.
 * PointAtAsync then shows the content, places the bubble and sets the plus signs by the
 * placeholders in use, so it has to come after Fill.
 */
#include "live_events/rewards/reward_tooltip_view.h"

#include "engine/base/log.h"
#include "engine/text/numbers.h"
#include "foundation/time/date_extensions.h"

namespace velmora
{
namespace
{
const RegisterComponent<RewardTooltipItemView> RewardTooltipItemViewRegistered;
const RegisterComponent<RewardTooltipView> RewardTooltipViewRegistered;

// Anchored to opposite corners with no size added, so a picture is as large as the room it is put
// in.
constexpr RectPlacement FillsParent{.anchorMin = {0, 0}, .anchorMax = {1, 1}, .size = {0, 0}};

struct Pointer
{
    TooltipSide side; // of the bubble
    float tipAt;
};

// The three top positions differ only in where the tip sits along the edge: at its start, middle
// or end.
Pointer PointerOf(TooltipPointerPosition position)
{
    switch (position)
    {
    case TooltipPointerPosition::TopLeft:
        return {TooltipSide::Below, 0};
    case TooltipPointerPosition::TopMiddle:
        return {TooltipSide::Below, 0.5f};
    case TooltipPointerPosition::TopRight:
        return {TooltipSide::Below, 1};
    case TooltipPointerPosition::Right:
        return {TooltipSide::Left, 0.5f};
    }
    throw std::out_of_range("tooltipPosition");
}

// Nothing for goods that nobody gets as a reward.
std::optional<Template<TasksProgressionRewardItemView>>
PictureOf(const IGoodsPayload& goods, const ITasksProgressionRewardItemViewProvider& pictures)
{
    TaskProgressionGoodsPayload names(goods);
    try
    {
        return pictures.GetTemplate(names.GoodsType, names.GoodsSubType);
    }
    catch (const std::logic_error&)
    {
        // This catches std::out_of_range as well, which derives from std::logic_error. Other kinds
        // of exception pass through to the caller of Fill.
        return {};
    }
}
}

std::string FormattingStorage::GetFormattedText(const IGoodsPayload& goods)
{
    // An amount of 3 reads "x3" by default; coins get their thousands set apart, and unlimited
    // lives are shown as a time.
    switch (goods.GoodsType())
    {
    case GoodsType::Coins:
        return WithThousands(goods.Amount());
    case GoodsType::UnlimitedLives:
        return DateExtensions::TimeFromInt(goods.Amount());
    default:
        return "x" + std::to_string(goods.Amount());
    }
}

void RewardTooltipItemView::Describe(Fields<RewardTooltipItemView>& fields)
{
    fields("plusSign", &RewardTooltipItemView::_plusSign)("room", &RewardTooltipItemView::_room);
}

void RewardTooltipItemView::Show(const Template<TasksProgressionRewardItemView>& picture, std::string amount)
{
    auto& view = picture.Create(&*_room);
    view.Object().SetPlacement(FillsParent);
    view.Label().SetText(std::move(amount));
    // Kept for Clear to destroy. Show doesn't remove an earlier picture, so Clear must come
    // between two calls.
    _picture = &view.Object();
    // On for every item at first; PointAtAsync turns it off where a row begins.
    _plusSign->SetActive(true);
    Object().SetActive(true);
}

void RewardTooltipItemView::Clear()
{
    // A placeholder that was never filled has no picture and is just hidden.
    if (_picture)
        _picture->Destroy();
    _picture = {};
    Object().SetActive(false);
}

void RewardTooltipView::Describe(Fields<RewardTooltipView>& fields)
{
    fields.Of<BasePanel>()("closeButton", &RewardTooltipView::_closeButton)("content", &RewardTooltipView::_content);
    fields("tooltip", &RewardTooltipView::_tooltip)("appearEffect", &RewardTooltipView::_appearEffect);
    fields("placeholders", &RewardTooltipView::_placeholders);
}

void RewardTooltipView::Fill(std::string description, const GoodsPayloads& goods,
                             const ITasksProgressionRewardItemViewProvider& pictures)
{
    // Hidden until PointAtAsync, so the new rewards aren't seen at the spot of the last ones.
    _content->SetActive(false);
    _tooltip->Label().SetText(std::move(description));
    // All are cleared, not only those needed now: after three rewards, a single one must leave the
    // other two hidden.
    for (auto& placeholder : _placeholders)
        placeholder->Clear();
    std::size_t used = 0;
    for (auto& reward : goods)
    {
        auto picture = PictureOf(*reward, pictures);
        // Only rewards with a picture use up a placeholder. With four placeholders, five rewards
        // still fit if one has no picture; each one too many is left out with a warning.
        if (picture && used == _placeholders.size())
            LogWarning("Max limit of placeholders reached, not supported amount Length={}", used);
        else if (picture)
            _placeholders[used++]->Show(*picture, FormattingStorage::GetFormattedText(*reward));
    }
}

Task<> RewardTooltipView::PointAtAsync(Vec2 position, TooltipPointerPosition pointer, CancellationToken token)
{
    auto [side, tipAt] = PointerOf(pointer);
    _content->SetActive(true);
    _tooltip->PointAt(position, side, tipAt);
    // The first of each row has nothing in front that it could be added to.
    std::optional<float> row;
    for (auto& placeholder : _placeholders)
        if (placeholder->Object().IsActive())
        {
            // Heights of 40, 40 and -40 give no plus, a plus, and no plus: the empty row equals no
            // height, the second matches the first, and the third begins a new row. The comparison
            // is exact, so items of one row must have the very same height.
            float y = placeholder->Object().LocalPosition().y;
            placeholder->PlusSign().SetActive(row == y);
            row = y;
        }
    // The task ends with the effect, so whoever awaits it goes on when the bubble has fully
    // appeared.
    co_await _appearEffect->PlayAsync(std::move(token));
}
}
