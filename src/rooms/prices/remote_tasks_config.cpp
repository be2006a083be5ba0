#include "rooms/prices/remote_tasks_config.h"

#include "engine/base/log.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"

#include <fmt/format.h>

#include <array>

namespace velmora
{
namespace
{
constexpr std::array ColumnNames{"name",       "roomIndex",        "taskIndex",
                                 "starsPrice", "starsPriceGroupB", "starsPriceGroupC"};

int ReadTasksNumber(const std::vector<std::string_view>& cells, std::size_t column)
{
    if (column >= cells.size())
        throw std::invalid_argument(fmt::format("There is no {}Column column [{}]", ColumnNames[column], column));
    auto text = Trim(cells[column]);
    if (text.starts_with('+'))
        text.remove_prefix(1);
    if (auto number = ParseNumber<int>(text))
        return *number;
    throw std::invalid_argument(fmt::format("Typed {} ({}) is not integer", ColumnNames[column], cells[column]));
}
}

int RemoteTaskConfig::PriceFor(const std::optional<std::string>& group) const
{
    return group == "b" ? StarsPriceGroupB : group == "c" ? StarsPriceGroupC : StarsPrice;
}

std::vector<RemoteTaskConfig> TasksConfigCSVParser::Parse(std::string_view text)
{
    std::vector<RemoteTaskConfig> rows;
    auto lines = Split(text, '\n');
    for (std::size_t line = 1; line < lines.size(); line++)
    {
        if (lines[line].empty())
            continue;
        auto cells = Split(lines[line], ',');
        try
        {
            rows.push_back({std::string(cells[0]), ReadTasksNumber(cells, 1), ReadTasksNumber(cells, 2),
                            ReadTasksNumber(cells, 3), ReadTasksNumber(cells, 4), ReadTasksNumber(cells, 5)});
        }
        catch (const std::invalid_argument& error)
        {
            LogError("Couldn't parse remote TasksConfig. {}", error.what());
        }
    }
    return rows;
}

const RemoteTaskConfig* RemoteTasksConfigRepository::GetRemoteTaskByRoomAndTaskIndexes(int room, int task) const
{
    auto found =
        std::ranges::find_if(_configs, [&](auto& row) { return row.RoomIndex == room && row.TaskIndex == task; });
    return found == _configs.end() ? nullptr : &*found;
}

void RemoteTasksConfigsApplier::Initialize()
{
    for (int room = 0; room < std::ssize(_config.RoomsConfigs()); room++)
    {
        auto tasks = _config.RoomsConfigs()[room].Tasks;
        for (auto& task : tasks)
            if (auto* row = _repository.GetRemoteTaskByRoomAndTaskIndexes(room + 1, task->TaskIndex + 1))
            {
                task = Make<TaskConfig>(*task);
                // Nobody is paid for a task.
                task->StarPrice = std::max(row->PriceFor(_user.UserABGroup()), 0);
            }
        _config.ReplaceTasks(room, std::move(tasks));
    }
    _model.ResetWithProxy();
}
}
