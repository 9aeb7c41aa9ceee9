/*
 * Builds the content and then draws sheets of it for people to look at. The content goes into a
 * folder "content" below the given one, the sheets beside it. Building comes first because the
 * figure and kitchen sheets are drawn from its result, and nothing is drawn when there are faults.
 */
#include "packer/Sheets.h"

#include "engine/storage/Files.h"
#include "packer/Content.h"
#include "packer/Faults.h"
#include "packer/figures/FigureSheet.h"
#include "packer/figures/KitchenSheet.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/ContactSheet.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/DishTemplates.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"

namespace packer {

static void DrawPictures(const Source& source, const std::filesystem::path& folder) {
    JsonValue pictures = source.Json();
    // A restaurant's pictures are completed with the dishes of its kitchen; for a source right in
    // "pictures/" the number is 0 and nothing is added.
    if (RestaurantNumber(source.file)) AddDishPictures(Restaurant::Read(source)->kitchen, pictures);
    const AtlasSource atlas = ReadAtlasSource(pictures, source.file, source.faults);
    Files::WriteBytes(folder / (atlas.name + ".png"), DrawContactSheet(atlas, source.supplies).ToPng());
}

void DrawSheets(const ContentPlaces& out, Faults& faults) {
    const std::filesystem::path& folder = out.content;
    // Changed in a copy, since `folder` refers to `out.content` and has to stay the outer one.
    ContentPlaces places = out;
    places.content /= "content";
    BuildContent(places, faults);
    if (!faults.Empty()) return;
    DrawFigureSheets(places.content, folder);
    Supplies supplies(places.modules);
    const Sources sources = ReadSources(places.sources);
    for (const auto& entry : sources) {
        const Source source(entry.first, sources, supplies, faults);
        if (source.file.starts_with("pictures/") || source.file.ends_with("/pictures.json"))
            DrawPictures(source, folder);
        if (source.file.ends_with("/kitchen.json")) DrawKitchenSheets(source, places.content, folder);
    }
}

}  // namespace packer
