#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "base/Geometry.h"
#include "draw/Sprite.h"

namespace engine {

/// Gives an image a shape that is computed: its shader says how much each point of it covers, its parameters say where
/// the shape lies. Without a known shader the image is drawn as ever.
class Material {
public:
    void SetShader(std::string name);
    const std::string& Shader() const { return shader; }
    void SetFloat(std::string_view name, float value) { SetVector(name, {value, 0}); }
    void SetVector(std::string_view name, Vec2 value);
    /// 0 when it was never set.
    float Float(std::string_view name) const { return Vector(name).x; }
    Vec2 Vector(std::string_view name) const;

    /// The white shape for a rectangle, computed anew only when something of it has changed. None without a shader.
    const engine::Sprite* Mask(Rect rect) const;

private:
    std::string shader;
    std::map<std::string, Vec2, std::less<>> parameters;
    mutable SpritePtr mask;
    mutable Rect maskRect;
};

namespace Shaders {

/// How much is covered at a point, from 0 to 1; in canvas units from the image's pivot. Only one value is taken for 4 x
/// 4 units, so a soft edge of about that width looks best.
using Alpha = std::function<float(Vec2 point)>;
/// Reads the parameters once, for all points.
using Shader = Alpha (*)(const Material& material);
void Register(const std::string& name, Shader shader);

}  // namespace Shaders

}  // namespace engine
