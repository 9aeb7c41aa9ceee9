/*
 * Completes the product catalogue with the products from the design tables and adds it to the pack
 * as text. PackProducts reads the tables through ReadTables, joins their rows with the English
 * titles, then appends the products that the catalogue lists itself.
 */
#include "packer/tables/Products.h"

#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "packer/Pack.h"
#include "packer/Source.h"

namespace packer {

using engine::JsonValue;

static ConfigTables ReadTables(const Source& source) {
    ConfigTables tables;
    for (const std::string name : {"table_iap", "table_bundle", "table_starter_pack"}) {
        const std::string file = "tables/" + name + ".json";
        // A missing table just adds no products, while a broken one stops the packing with the
        // name of its file.
        if (!source.Has(file)) continue;
        try {
            ConfigFile::Named(name).read(source.Json(file), tables, engine::Strict);
        } catch (const engine::Error& error) {
            throw BrokenSource(file, error.what());
        }
    }
    return tables;
}

void PackProducts(const Source& source, Pack& out) {
    const ConfigTables tables = ReadTables(source);
    const JsonValue texts = source.Has("texts/en.json") ? source.Json("texts/en.json") : JsonValue();
    JsonValue catalogue = source.Json();
    JsonValue::List products;
    std::set<std::string> known;
    const auto add = [&](const auto& row) {
        // The first row with a productId wins, so the order of the loops below decides whose title
        // and price are used.
        if (!known.insert(row.productId).second) return;
        const std::string title = texts[row.name].Text();
        products.push_back(JsonValue::Object{{"id", row.productId}, {"title", title}, {"price", row.price}});
    };
    for (const IAPItemCfg& pack : tables.tableIAP.datas) add(pack);
    for (const BundleItemCfg& bundle : tables.tableBundle.datas)
        for (const IAPItemCfg& product : bundle.dataCfg) add(product);
    for (const StarterPackItemCfg& pack : tables.tableStarterPack.listCfg) add(pack);
    // Must be read before Set replaces this very list.
    for (const JsonValue& own : catalogue["products"].Items()) products.push_back(own);
    catalogue.Set("products", std::move(products));
    out.Add(source.Path(), "text", source.file, ToText(catalogue));
}

}  // namespace packer
