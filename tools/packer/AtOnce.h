#pragma once

#include <atomic>
#include <thread>
#include <vector>

namespace packer {

/// Works on as many of the items at once as there are processors. The work must not throw.
template <class Item, class Work>
void ForEachAtOnce(std::vector<Item>& items, const Work& work) {
    std::atomic<std::size_t> next = 0;
    const auto run = [&] {
        for (std::size_t i = next++; i < items.size(); i = next++) work(items[i]);
    };
    std::vector<std::jthread> others;
    for (unsigned i = 1; i < std::thread::hardware_concurrency(); ++i) others.emplace_back(run);
    run();
}

}  // namespace packer
