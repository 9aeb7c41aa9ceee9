#include "framework/util/Effects.h"

#include <cmath>

#include "engine/base/Text.h"
#include "engine/time/Clock.h"
#include "engine/ui/Image.h"
#include "framework/core/ExceptionMan.h"
#include "framework/util/Objects.h"
#include "framework/util/SafeCall.h"

namespace Korvane::Utilities {

using GlobalKorvanes::ExceptionMan::GetException;

Tween LeanPunch(const Ref<SceneObject>& go, float multi, float time) {
    return ScaleTo(go, go->Scale() * multi, time).Ease(Ease::Spring).PingPong(1);
}

void PressEffect(const Ref<SceneObject>& go, bool checkLeaning, int scalePercent, float time) {
    if (!go || scalePercent <= 0 || time <= 0 || (checkLeaning && Tweens::IsTweening(go))) return;
    ScaleTo(go, go->Scale() * (static_cast<float>(scalePercent) / 100), time).PingPong(1);
}

Tween LeanAlpla(const Ref<Image>& image, float from, float to, float time) {
    if (!image || time <= 0)
        throw Error(CreateLogContent({"LeanAlpla", "Param fail!", image ? image->Owner().Name() : "", time}));
    if (from < 0) from = static_cast<float>(image->color->a) / 255;
    return Value(&image->Owner(), from, to, time, [image](float alpha) { SetAlpha(image, alpha); });
}

Tween ActiveAnimation(const Ref<SceneObject>& go, bool active, std::function<void()> onComplete, Vec2 activeScale,
                      float time) {
    if (!go) return {};
    Vec2 target;
    if (active) {
        target = activeScale.x == 0 || activeScale.y == 0 ? go->Scale() : activeScale;
        go->SetScale(0);
        go->SetActive(true);
    }
    return ScaleTo(go, target, time).Ease(active ? Ease::Spring : Ease::Linear).OnDone(std::move(onComplete));
}

static Wait Step(float seconds) { return seconds > 0 ? Seconds(seconds) : NextFrame(); }

Routine Twinkle_CRT(Ref<SceneObject> go, float interval, int times) {
    if (interval <= 0) co_return;
    for (int i = 0; i < 2 * times; ++i) {
        CheckAndActiveGo(go, i % 2);
        co_await Seconds(interval);
    }
}

Routine LerpColors_CRT(std::vector<Color> colors, float lerpStep, float stepTime, std::function<void(Color)> callback) {
    if (colors.empty()) throw GetException({"Colors are null."});
    if (lerpStep <= 0 || lerpStep >= 1)
        throw GetException({"lerpStep is invalid (must > 0 and < 1): " + std::to_string(lerpStep)});
    if (stepTime <= 0) throw GetException({"stepTime is <= 0: " + std::to_string(stepTime)});
    if (!callback) throw GetException({"Callback is null."});
    for (std::size_t from = 0;; from = (from + 1) % colors.size()) {
        for (float share = 0; share < 1; share += lerpStep) {
            callback(Color::Mix(colors[from], colors[(from + 1) % colors.size()], share));
            co_await Seconds(stepTime);
        }
    }
}

Routine WriteText_CRT(std::string content, float stepTime, std::function<void(const std::string&)> onUpdate) {
    if (!onUpdate) co_return;
    const std::u32string letters = ToCodePoints(content);
    for (std::size_t count = 1; count <= letters.size(); ++count) {
        onUpdate(ToUtf8(letters.substr(0, count)));
        co_await Step(stepTime);
    }
}

/// From 0 to 359.
static int WholeAngle(float degrees) { return (static_cast<int>(std::lround(degrees)) % 360 + 360) % 360; }

Routine RotateToZ_CRT(Ref<SceneObject> transform, int to, int step, std::function<void()> done) {
    while (transform && WholeAngle(transform->Rotation() - static_cast<float>(to)) != 0) {
        transform->SetRotation(transform->Rotation() + static_cast<float>(step));
        co_await NextFrame();
    }
    if (transform) SafeCall(done);
}

Routine RotateNewsEffect_CRT(Ref<SceneObject> transform, int startAngle, int step, int dec,
                             std::function<void()> done) {
    if (!transform || step == 0 || dec == 0 || startAngle % dec != 0 || dec % step != 0)
        throw GetException({"invalid params", transform ? transform->Name() : "", startAngle, dec, step});
    for (int angle = startAngle; angle > 0; angle -= dec) {
        co_await RotateToZ_CRT(transform, -angle, -step, nullptr);
        co_await RotateToZ_CRT(transform, angle, step, nullptr);
    }
    co_await RotateToZ_CRT(transform, 0, -step, std::move(done));
}

Routine ArcWorldMove_CRT(Ref<SceneObject> go, Vec2 mid, Vec2 end, float speedScale, std::function<void()> onFinish) {
    if (!go || speedScale <= 0) {
        LogError("ArcWorldMove_CRT:", (go ? go->Name() : "") + " " + JsonValue(speedScale).Text());
        co_return;
    }
    const auto mix = [](Vec2 from, Vec2 to, float share) { return from + (to - from) * share; };
    const Vec2 start = go->Position();
    for (float share = 0; share < 1 && go;) {
        share = std::min(share + Clock::Delta() * speedScale, 1.0f);
        go->SetPosition(mix(mix(start, mid, share), mix(mid, end, share), share));
        co_await NextFrame();
    }
    if (go) SafeCall(onFinish);
}

}  // namespace Korvane::Utilities
