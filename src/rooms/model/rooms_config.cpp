#include "rooms/model/rooms_config.h"

namespace velmora
{
void TaskConfig::Describe(Fields<TaskConfig>& fields)
{
    fields("name", &TaskConfig::TaskName);
    fields("price", &TaskConfig::StarPrice);
    fields("after", &TaskConfig::DependsOnTaskIndexes);
    fields("icon", &TaskConfig::TaskIcon);
}

void RoomConfig::Describe(Fields<RoomConfig>& fields)
{
    fields("name", &RoomConfig::RoomName);
    fields("icon", &RoomConfig::RoomIcon);
    fields("view", &RoomConfig::View);
    fields("tasks", &RoomConfig::Tasks);
    fields("isProductionReady", &RoomConfig::IsProductionReady);
}

void RoomsConfig::Describe(Fields<RoomsConfig>& fields)
{
    fields("rooms", &RoomsConfig::_rooms);
    fields("areaView", &RoomsConfig::_areaView);
    fields("comingSoonAreaView", &RoomsConfig::_comingSoonAreaView);
}

std::shared_ptr<RoomsConfig> RoomsConfig::Load()
{
    auto config = FindSettings<RoomsConfig>("rooms");
    for (int room = 0; room < std::ssize(config->_rooms); room++)
    {
        auto& tasks = config->_rooms[room].Tasks;
        config->_rooms[room].RoomIndex = room;
        for (int task = 0; task < std::ssize(tasks); task++)
            tasks[task]->TaskIndex = task;
    }
    return config;
}
}
