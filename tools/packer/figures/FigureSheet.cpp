/*
 * Renders skeletons in frozen poses onto contact sheets and writes them as PNG files. An App is
 * started on the packaged content first, and stays alive while resources are loaded and sheets are
 * captured. Bundles are opened for their skeletons, which go through Sheet::Add one by one;
 * Sheet::Save then sizes, captures and destroys the sheet. Customers are gathered first so that
 * several share a page, while each kitchen gets a sheet of its own.
 */
#include "packer/figures/FigureSheet.h"

#include <map>
#include <string>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "engine/skeleton/SkeletonTemplate.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "packer/Content.h"

namespace packer {

using namespace engine;

namespace {

/// Around each figure, for what reaches over its edges and for the name of the animation.
constexpr Vec2 Margin{40, 210};
constexpr float Widest = 3400;
constexpr Color Ground{0xF3, 0xDD, 0xB8}, Letters{0x6B, 0x34, 0x10};

/// At these shares of each animation.
using Moments = std::vector<float>;

// Grows downwards from the top left corner: "height" is the sum of the finished rows and "width"
// the right end of the widest one. Positions are anchored to the top left, so y is negative. Save
// destroys the sheet, so it comes once, after the last Add.
class Sheet {
public:
    explicit Sheet(Moments shown) : moments(std::move(shown)) {}

    void Add(const SkeletonPtr& skeleton) {
        const Vec2 cell = skeleton->size + Margin;
        const float needed = cell.x * static_cast<float>(moments.size());
        float x = 0;
        int skin = 0;
        for (const auto& [name, motion] : skeleton->animations) {
            // A row is broken only between animations, so the moments of one stay side by side.
            // The test for x > 0 keeps an animation that is wider than the limit from leaving an
            // empty row before it.
            if (x > 0 && x + needed > Widest) x = 0, height += cell.y;
            for (const float moment : moments) {
                const auto figure = SkeletonTemplate(skeleton).Make(sheet);
                figure->SetAnchors({0, 1}, {0, 1});
                figure->SetAnchoredPosition({x + cell.x / 2, Margin.y / 2 - height - cell.y});
                const auto view = figure->Get<SkeletonView>();
                // The count runs on over moments and animations, giving skin1, skin2, skin3, skin1
                // and so on. A skeleton with more than one skin must therefore have these three
                // names.
                if (skeleton->skins.size() > 1) view->SetSkin("skin" + std::to_string(skin++ % 3 + 1));
                // An animation that ends at 2 is shown at 0.6 for the moment 0.3.
                view->Set(name, false).time = motion.end * moment;
                x += cell.x;
            }
            // By now x is behind the last moment, so going back by half the needed width centres
            // the name under its figures.
            Write(skeleton->name + ": " + name, {x - needed / 2, -height - cell.y + 16});
            width = std::max(width, x);
        }
        height += cell.y;
    }

    void Save(const std::filesystem::path& file) {
        // The size is known only after all rows are placed.
        sheet->SetSizeDelta({width, height});
        sheet->Add<Image>()->sprite = Sprite::Whole(Texture::Solid(Ground));
        Files::WriteBytes(file, Screen::Capture(*sheet)->ToPng());
        sheet->Destroy();
    }

private:
    static Ref<SceneObject> MakeCanvas() {
        const auto canvas = SceneObject::Make("canvas");
        canvas->Add<Canvas>();
        return canvas;
    }

    void Write(const std::string& name, Vec2 at) {
        const auto label = SceneObject::Make(name, sheet)->Add<Text>();
        label->font = Resources::Load<Font>("fonts/bold");
        label->fontSize = 24;
        label->color = Letters;
        label->wrap = false;
        label->SetText(name);
        label->Owner().SetAnchors({0, 1}, {0, 1});
        label->Owner().SetAnchoredPosition(at);
    }

    Moments moments;
    Ref<SceneObject> sheet = SceneObject::Make("sheet", MakeCanvas());
    float width = 0, height = 0;
};

/// On a sheet that is called like its bundle, without what stands behind "-".
void DrawKitchen(const Bytes& content, const std::filesystem::path& file, const std::filesystem::path& out) {
    const auto skeletons = Bundle::FromBytes(content)->All<Skeleton>();
    if (skeletons.empty()) return;
    Sheet sheet({0, 0.3f, 0.6f, 1});
    for (const SkeletonPtr& skeleton : skeletons) sheet.Add(skeleton);
    const std::string name = file.stem();
    // "kitchen3-bundle" becomes "kitchen3.png"; a name without "-" is kept whole, as substr then
    // gets npos.
    sheet.Save(out / (name.substr(0, name.find('-')) + ".png"));
}

void DrawCustomers(const std::vector<SkeletonPtr>& customers, const std::filesystem::path& out) {
    constexpr std::size_t perPage = 8;
    for (std::size_t first = 0; first < customers.size(); first += perPage) {
        Sheet page({0.4f});
        for (std::size_t i = first; i < std::min(first + perPage, customers.size()); ++i) page.Add(customers[i]);
        // With 17 customers, pages start at 0, 8 and 16 and are numbered 1 to 3.
        page.Save(out / ("customers-" + std::to_string(first / perPage + 1) + ".png"));
    }
}

/// What all restaurants and the map use.
void DrawShared(const std::vector<std::string>& names, const std::filesystem::path& out) {
    Sheet shared({0.1f, 0.25f, 0.4f, 0.6f, 0.85f});
    for (const std::string& name : names)
        if (const auto skeleton = Resources::Load<Skeleton>(name)) shared.Add(skeleton);
    shared.Save(out / "skeletons.png");
}

}  // namespace

void DrawFigureSheets(const std::filesystem::path& content, const std::filesystem::path& out) {
    AppConfig config;
    config.content = content;
    config.width = 1920, config.height = 1080;
    App app(config);
    const std::vector<std::string> names = Resources::Names();
    DrawShared(names, out);
    std::vector<SkeletonPtr> customers;
    for (const std::string& name : names) {
        if (!name.ends_with("-bundle")) continue;
        const auto bundle = Resources::Load<Bytes>(name);
        // Bundles that hold only pictures also get to DrawKitchen, which leaves without a file
        // when it finds no skeleton.
        if (name.find("/Customer/") == name.npos)
            DrawKitchen(*bundle, name, out);
        else
            customers.push_back(Bundle::FromBytes(*bundle)->All<Skeleton>().at(0));
    }
    DrawCustomers(customers, out);
    const std::filesystem::path packs = ContentPlaces{.modules = {}, .content = content}.Packs();
    // These kitchens are read from disk, not through Resources. The folder must exist, since the
    // iterator throws otherwise.
    for (const std::filesystem::directory_entry& file : std::filesystem::recursive_directory_iterator(packs))
        if (file.path().filename().string().starts_with("kitchen")) DrawKitchen(Files::ReadBytes(file), file, out);
}

}  // namespace packer
