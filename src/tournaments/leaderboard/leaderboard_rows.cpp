#include "tournaments/leaderboard/leaderboard_rows.h"

#include "engine/tasks/waits.h"
#include "engine/tweens/tweens.h"
#include "engine/widgets/layout.h"

#include <algorithm>
#include <cmath>

namespace velmora
{
namespace
{
const RegisterComponent<LeaderboardRows> LeaderboardRowsRegistered;

constexpr float SecondsToSlideIn = 0.4f;
constexpr float SecondsBetweenRows = 0.07f;
constexpr float SecondsPerRowScrolled = 0.2f;
constexpr float SecondsPerRowClimbed = 0.25f;
constexpr float LeastSecondsToCount = 1.2f;
}

void LeaderboardRows::Describe(Fields<LeaderboardRows>& fields)
{
    fields("list", &LeaderboardRows::_list)("row", &LeaderboardRows::_row)("playerRow", &LeaderboardRows::_playerRow);
    fields("landingEffect", &LeaderboardRows::_landingEffect);
}

PlayerRow& LeaderboardRows::AddRow(bool isPlayer)
{
    auto& rows = _list->Content();
    if (!isPlayer)
    {
        auto& row = _row.Create(&rows);
        _rows.emplace_back(row.Object());
        return row;
    }
    auto& row = _playerRow.Create(&Object());
    auto& place = SceneObject::Create("PlayersPlace", &rows);
    place.SetPlacement({.size = row.Object().Size()});
    _playersPlace = &place;
    _player = &row.Object();
    _rows.emplace_back(place);
    return row;
}

float LeaderboardRows::RowStep() const
{
    return _rows.front()->Size().y + _list->Content().Require<LayoutGroup>().Spacing();
}

int LeaderboardRows::VisibleRows() const
{
    auto& padding = _list->Content().Require<LayoutGroup>().Padding();
    return static_cast<int>((_list->Viewport().Size().y - padding.top - padding.bottom) / RowStep());
}

Task<> LeaderboardRows::ShowAsync(int playerPlace, int playerScore)
{
    auto token = Token();
    LayOut(_list->Content());
    int last = static_cast<int>(_rows.size());
    int visible = std::min(VisibleRows(), last);
    int rowsBelow = std::max(visible - playerPlace, 0);
    _rowsToClimb = static_cast<float>(rowsBelow);
    SlideIn();
    float seconds = std::max({LeastSecondsToCount, static_cast<float>(playerPlace - visible) * SecondsPerRowScrolled,
                              static_cast<float>(rowsBelow) * SecondsPerRowClimbed});
    Number(*this, 0, 1, seconds,
           [=, this](float part)
           {
               auto places = static_cast<float>(last - playerPlace) * (1 - part);
               PlayerCounted(playerPlace + static_cast<int>(std::ceil(places)),
                             static_cast<int>(std::lround(static_cast<float>(playerScore) * part)));
           })
        .Ease(Ease::OutCubic);
    co_await ScrollToPlayerPlace(playerPlace);
    co_await ClimbAsync(playerPlace, rowsBelow);
    if (_landingEffect)
        co_await _landingEffect->PlayAsync(token);
}

void LeaderboardRows::SlideIn()
{
    float width = _list->Viewport().Size().x;
    int visible = std::min<int>(VisibleRows() + 1, std::ssize(_rows));
    for (int i = 0; i < visible; i++)
    {
        auto& row = *_rows[i];
        float x = row.LocalPosition().x;
        row.SetLocalPosition({x + width, row.LocalPosition().y});
        MoveX(row, x, SecondsToSlideIn, Space::Local)
            .Ease(Ease::OutCubic)
            .Delay(SecondsBetweenRows * static_cast<float>(i));
    }
}

// Until the player's place is the last in sight. A finger on the list stops it.
Task<> LeaderboardRows::ScrollToPlayerPlace(int playerPlace)
{
    int rows = playerPlace - VisibleRows();
    if (rows < 1)
        co_return;
    auto& content = _list->Content();
    float from = content.LocalPosition().y;
    float way = RowStep() * static_cast<float>(rows) - content.Require<LayoutGroup>().Spacing();
    auto scroll = [&content, from, way, last = from](float part) mutable
    {
        if (std::abs(content.LocalPosition().y - last) > 1)
            return;
        last = from + way * part;
        content.SetLocalPosition({content.LocalPosition().x, last});
    };
    co_await Number(*this, 0, 1, static_cast<float>(rows) * SecondsPerRowScrolled, scroll)
        .Ease(Ease::OutCubic)
        .AsTask(Token());
}

// Those that are still ahead stand one place higher than in the end.
Task<> LeaderboardRows::ClimbAsync(int playerPlace, int rowsBelow)
{
    if (rowsBelow < 1)
        co_return;
    float step = RowStep();
    std::vector<std::pair<Ref<SceneObject>, float>> beaten;
    for (int i = 0; i < rowsBelow; i++)
        beaten.emplace_back(_rows.at(playerPlace + i), _rows[playerPlace + i]->LocalPosition().y);
    auto climb = [this, step, beaten](float rowsToClimb)
    {
        _rowsToClimb = rowsToClimb;
        for (int i = 0; i < std::ssize(beaten); i++)
            if (auto& [row, y] = beaten[i]; row)
                row->SetLocalPosition(
                    {row->LocalPosition().x, y + step * std::clamp(rowsToClimb - static_cast<float>(i), 0.f, 1.f)});
    };
    climb(_rowsToClimb);
    co_await Number(*this, _rowsToClimb, 0, static_cast<float>(rowsBelow) * SecondsPerRowClimbed, climb)
        .Ease(Ease::InOutCubic)
        .AsTask(Token());
}

void LeaderboardRows::PlacePlayer()
{
    if (!_playersPlace || !_player)
        return;
    Vec2 place = Object().ToLocal(_playersPlace->ToWorld(_playersPlace->LocalRect().Center()));
    place.y -= _rowsToClimb * RowStep();
    Rect room = Object().LocalRect();
    float half = _player->Size().y / 2;
    _player->SetLocalPosition({room.Center().x, std::clamp(place.y, room.y + half, room.Top() - half)});
}
}
