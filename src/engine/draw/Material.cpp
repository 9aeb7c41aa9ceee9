/*
 * Computes the shape of an image as a small white texture whose alpha comes from a registered
 * shader. Setters drop the kept mask when a value really changes, and Mask builds it again at the
 * next request.
 */
#include "draw/Material.h"

#include <cmath>

#include "draw/Texture.h"

namespace engine {

/// They belong to the program, not to a run of the App.
static std::map<std::string, Shaders::Shader>& Registered() {
    static std::map<std::string, Shaders::Shader> all;
    return all;
}

void Shaders::Register(const std::string& name, Shader shader) { Registered()[name] = shader; }

void Material::SetShader(std::string name) {
    if (name == shader) return;
    shader = std::move(name);
    mask = nullptr;
}

void Material::SetVector(std::string_view name, Vec2 value) {
    const auto [parameter, isNew] = parameters.try_emplace(std::string(name), value);
    if (!isNew && parameter->second == value) return;
    parameter->second = value;
    mask = nullptr;
}

Vec2 Material::Vector(std::string_view name) const {
    const auto found = parameters.find(name);
    return found == parameters.end() ? Vec2() : found->second;
}

// The material owns the result: a changed shader, parameter or rectangle replaces it, so the
// pointer should not be kept.
const Sprite* Material::Mask(Rect rect) const {
    if (shader.empty()) return nullptr;
    const auto known = Registered().find(shader);
    if (known == Registered().end()) return nullptr;
    if (mask && maskRect == rect) return mask.get();
    maskRect = rect;
    const Shaders::Alpha alpha = known->second(*this);
    // A width of 10 gives ceil(2.5) = 3 columns, each 3.33 units wide. An empty side still gets
    // one, and beyond 4096 units the cells grow instead of their number.
    const auto quarter = [](float length) { return std::clamp(static_cast<int>(std::ceil(length / 4)), 1, 1024); };
    const int columns = quarter(rect.width), rows = quarter(rect.height);
    const Vec2 step{rect.width / static_cast<float>(columns), rect.height / static_cast<float>(rows)};
    std::vector<Color> pixels;
    pixels.reserve(static_cast<std::size_t>(columns * rows));
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const Vec2 way = Vec2{static_cast<float>(column) + 0.5f, static_cast<float>(row) + 0.5f} * step;
            // Taken at the middle of each cell; rows run down from the upper edge while y points
            // up.
            pixels.push_back(Color().WithAlpha(alpha({rect.x + way.x, rect.Max().y - way.y})));
        }
    }
    mask = Sprite::Whole(std::make_shared<Texture>(columns, rows, std::move(pixels)));
    return mask.get();
}

}  // namespace engine
