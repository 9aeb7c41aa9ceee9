#pragma once

#include <functional>
#include <memory>

#include "base/Log.h"

namespace engine {

/// Work that waits for its frame: one piece is done in each, when results from outside arrive.
namespace LoadJobs {

/// What it returns expires when the work begins or is dropped.
std::weak_ptr<const void> Add(const void* owner, std::function<void()> work);
void Drop(const void* owner);
/// Does the oldest piece that was asked for in an earlier frame.
void Poll();

}  // namespace LoadJobs

/// An asset or a bundle that comes in a later frame. Await it, or give it a callback where it is asked for; either way
/// the answer is none on failure. When the bundle is closed before, nobody is called back.
template <class T>
class AssetLoad {
public:
    using Done = std::function<void(std::shared_ptr<T>)>;

    AssetLoad() = default;
    AssetLoad(const void* owner, std::function<std::shared_ptr<T>()> load, Done done)
        : result(std::make_shared<std::shared_ptr<T>>()),
          waiting(LoadJobs::Add(owner, [load = std::move(load), done = std::move(done), result = result] {
              Fenced([&] { *result = load(); });
              if (done) done(*result);
          })) {}

    bool IsDone() const { return waiting.expired(); }
    std::shared_ptr<T> Result() const { return result ? *result : nullptr; }

private:
    std::shared_ptr<std::shared_ptr<T>> result;
    std::weak_ptr<const void> waiting;
};

}  // namespace engine
