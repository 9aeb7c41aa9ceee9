#pragma once

#include <cstddef>
#include <vector>

namespace packer {

/// What an order can consist of: one to three entries of the menu, by number and in ascending order.
using OrderShape = std::vector<std::size_t>;

inline std::vector<OrderShape> OrderShapes(std::size_t menuItems) {
    std::vector<OrderShape> shapes;
    for (std::size_t item = 0; item < menuItems; ++item) shapes.push_back({item});
    for (std::size_t i = 0; i < shapes.size(); ++i)
        for (std::size_t next = shapes[i].back(); shapes[i].size() < 3 && next < menuItems; ++next) {
            OrderShape longer = shapes[i];
            longer.push_back(next);
            shapes.push_back(longer);
        }
    return shapes;
}

}  // namespace packer
