#pragma once

#include "grid/bubbles_game_field_repository.h"
#include "grid/grid_item_types.h"

#include <map>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

// A small grid as a picture. A letter is a cell, a point an empty one, brackets mark what the shot touched. Odd rows
// are shifted in the picture as on the screen, which is for the reader only. R G B Y P are the colours, K is pink;
// other letters are explained below the picture, layers from the bottom up:
//
//      R R c
//       B[B]o
//      c=Blue+Cloud o=Otter
//
// Items get their ids from left to right and from top to bottom, the lower layers first, beginning with 0.
namespace velmora
{
struct Picture
{
    explicit Picture(std::string_view text, int cellingRow = -1)
    {
        std::map<char, std::vector<GridItemType>> letters{
            {'.', {}},
            {'R', {GridItemType::Red}},
            {'G', {GridItemType::Green}},
            {'B', {GridItemType::Blue}},
            {'Y', {GridItemType::Yellow}},
            {'P', {GridItemType::Purple}},
            {'K', {GridItemType::Pink}},
        };
        std::vector<std::string> rows;
        std::istringstream lines{std::string(text)};
        for (std::string line, word; std::getline(lines, line);)
            if (line.find('=') == line.npos)
                rows.push_back(line);
            else
                for (std::istringstream words(line); words >> word;)
                    letters[word.at(0)] = Layers(word.substr(2));

        BubblesGameFieldRepository::Cells cells;
        Vec2Int cell;
        GridItemId id;
        for (auto& row : rows)
        {
            if (row.find_first_not_of(' ') == row.npos)
                continue;
            cell.x = 0;
            bool isTouched = false;
            for (char letter : row)
            {
                if (letter == ' ' || letter == '[' || letter == ']')
                {
                    isTouched = letter == '[';
                    continue;
                }
                auto& layers = letters.at(letter);
                for (auto type : layers)
                    cells[cell].Add({{id.Payload++}, type});
                if (isTouched)
                    Touched.push_back({id.Payload - 1});
                cell.x++;
            }
            cell.y++;
        }
        Field = BubblesGameFieldRepository(std::move(cells), cellingRow);
    }

    // The top item of a cell.
    GridItemId At(int x, int y) const { return Field.GetTopGridItem({x, y}).Id; }

    BubblesGameFieldRepository Field;
    GridItemIdList Touched;

private:
    static std::vector<GridItemType> Layers(const std::string& names)
    {
        std::vector<GridItemType> layers;
        std::istringstream text(names);
        for (std::string name; std::getline(text, name, '+');)
        {
            auto type = EnumValue<GridItemType>(name);
            if (!type)
                throw std::invalid_argument("Picture: no grid item type is called " + name);
            layers.push_back(*type);
        }
        return layers;
    }
};
}
