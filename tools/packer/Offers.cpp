/*
 * Turns readable sources of popups into the records, bundles and pictures that the local server
 * hands out. PackPopups folds nested JSON into texts, reads the result as the game's records,
 * checks them and replaces names with addresses. PackOffer and PackOfferPictures store the files
 * that these addresses lead to, so both sides must build their paths with PathOf, and those of
 * offers with FileOf as well.
 */
#include "packer/Offers.h"

#include "data/tables/StoreTables.h"
#include "engine/crypto/Crypto.h"
#include "engine/time/DateTime.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "packer/Faults.h"
#include "packer/Pack.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/SpriteArtist.h"
#include "packer/pictures/Supplies.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "services/LocalServer.h"

namespace packer {

static std::string PathOf(const std::string& name) { return std::string(OffersFolder) + "/" + name; }

static std::string LayoutOf(const std::string& offer) { return "server/offers/" + offer + ".xml"; }

/// A phone fetches an offer once: one that has changed has another name.
static std::string FileOf(const Source& source, const std::string& offer) {
    // The first 8 digits of the layout's hash end the name, as in "sale-1a2b3c4d". Reading the
    // layout through `source` also counts it as used, so the popups are made anew, with the new
    // name, when the layout changes.
    return offer + "-" + engine::Md5Hex(engine::AsBytes(source.Text(LayoutOf(offer)))).substr(0, 8);
}

static void Address(std::string& name) {
    // An empty name stays empty; otherwise it would become the address of the folder itself.
    if (!name.empty()) name = services::LocalServer::Url("/" + PathOf(name));
}

/// None when there is no text, and a fault when it is no such record.
template <class Record>
static std::optional<Record> Read(const std::string& json, const Place& popup, const std::string& member) {
    try {
        if (!json.empty()) return engine::FromJson<Record>(json, engine::Strict);
    } catch (const engine::Error& error) {
        popup.Fault(member + ": " + error.what());
    }
    return {};
}

static void AddressOffer(const Source& source, std::string& name, const std::string& object, const Place& popup) {
    // Both names have to be the same one, "sale" for "server/offers/sale.xml". After a fault
    // `name` stays as it was.
    if (name != object || !source.Has(LayoutOf(object)))
        return popup.Fault("there is no offer \"" + object + "\" at \"" + name + "\"");
    name = FileOf(source, object);
    Address(name);
}

static void CheckCondition(const EventPopupCondition& condition, const Place& popup) {
    if (condition.show_limit_per_day < 0) popup.Fault("show_limit_per_day: it must not be negative");
    engine::DateTime end;
    const std::string& until = condition.count_down_to;
    if (!until.empty() && until != "EVENT_END" && !engine::DateTime::ParseExact(until, "yyyy/MM/dd HH:mm:ss", end))
        popup.Fault("count_down_to: \"" + until + "\" is no date");
}

static void CheckPopup(const EventPopupData& data, const Place& popup) {
    // Type 0 stands for a popup with a layout of its own, which PackPopups looks for instead.
    if (data.template_type != 0 && EventPopupUtils::GetPopupNameByTemplate(data.template_type).empty())
        popup.Fault("there is no template " + std::to_string(data.template_type));
    // Only the faults matter here: the records are dropped, and the texts go out as they are.
    Read<std::vector<IAPItemCfg>>(data.promote_iap_cfg, popup, "promote_iap_cfg");
    Read<TableBundle>(data.promote_bundle_cfg, popup, "promote_bundle_cfg");
}

/// What is written out in the source is a text of its own in the game's records.
static void Fold(engine::JsonValue& record, std::string_view member) {
    // An object becomes the text of that object; what is a text already is left alone, or it would
    // be quoted twice.
    engine::JsonValue* value = record.Find(member);
    if (value && !value->Is(engine::JsonValue::Kind::Text)) *value = ToText(*value);
}

void PackPopups(const Source& source, Pack& out) {
    engine::JsonValue all = source.Json();
    for (engine::JsonValue& popup : all.Items()) {
        // The inner values come first: once `data` is a text itself, Find can't get at them any
        // more.
        if (engine::JsonValue* data = popup.Find("data"))
            if (engine::JsonValue* values = data->Find("keyValueCfg"))
                for (engine::JsonValue& value : values->Items()) Fold(value, "value");
        for (const char* member : {"data", "show_condition", "promote_iap_cfg", "promote_bundle_cfg"})
            Fold(popup, member);
    }
    auto popups = engine::FromJson<std::vector<EventPopupData>>(all, engine::Strict);
    for (EventPopupData& popup : popups) {
        const Place place = source.At("popup " + std::to_string(popup.id));
        CheckPopup(popup, place);
        if (popup.template_type == 0) AddressOffer(source, popup.asset_url, popup.bundle_name, place);
        Address(popup.img_url);
        if (const auto cfg = Read<EventPopupCfg>(popup.data, place, "data")) {
            if (cfg->keyValueCfg)
                Read<std::vector<GameRewardItem>>(ValueOf(*cfg->keyValueCfg, "reward"), place, "reward");
            // Written anew from the record; a text that is empty or can't be read stays as it is.
            popup.data = engine::ToJson(*cfg);
        }
        if (auto condition = Read<EventPopupCondition>(popup.show_condition, place, "show_condition")) {
            CheckCondition(*condition, place);
            if (!condition->button_bundle_url.empty())
                AddressOffer(source, condition->button_bundle_url, condition->button_bundle_name, place);
            popup.show_condition = engine::ToJson(*condition);
        }
    }
    out.Add(source.Path(), "text", source.file, engine::ToJson(popups));
}

void PackOffer(const Source& source, Pack& out) {
    Pack bundle;
    bundle.Add(source.Name(), "template", source.Name() + ".xml", source.Text());
    // A file without an asset: it is fetched by its address and not by a name in the index.
    out.files[PathOf(FileOf(source, source.Name()))] = bundle.ToBundle();
}

void PackOfferPictures(const Source& source, Pack& out) {
    const AtlasSource atlas = ReadAtlasSource(source.Json(), source.file, source.faults);
    CheckAtlas(atlas, source.supplies, source.faults);
    if (!source.faults.Empty()) return;
    SpriteArtist artist(atlas, source.supplies);
    // Address adds no ending, so a popup has to name the picture with it: "cake.png" for the
    // sprite "cake".
    for (const SpriteSource& sprite : atlas.sprites)
        out.files[PathOf(sprite.name + ".png")] = artist.Draw(sprite).picture.ToTexture().ToPng();
}

}  // namespace packer
