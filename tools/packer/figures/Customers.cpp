#include "packer/figures/Customers.h"

#include <algorithm>

#include "engine/base/EnumNames.h"
#include "packer/Faults.h"
#include "packer/figures/SkeletonSources.h"
#include "packer/Pack.h"
#include "packer/pictures/Atlas.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/restaurants/SharedFiles.h"
#include "packer/sounds/SoundSource.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "simulation/bridge/APIManager.h"

// A customer is a row of customers.json:
//
//     "fox": { "head": "1f98a", "eyes": [30, 8], "male": true,
//              "voice": { "pitch": 210, "vowels": "ae", "speed": 1.1 },
//              "skins": [ ["1f9e5", "1f3a9"], ["1f97c"], ["1f455", "1f453"] ] }
//
//     "eyes"       how far they are from the middle of the head: to the sides, and up
//     "smiles"     its picture does, so that other moods need another mouth
//     "skins"      what it wears in "skin1" and so on; also the same head in another skin tone
//
// The shared rig, skeletons/customer.json, is a skeleton with "pictures" of its own, written as in an atlas source. The
// picture "clothes/1f9e5" stands for "clothes" in a skin with the coat 1f9e5. Pictures in "head/" show the customer's
// head where they name the set's picture "head"; those in "smile/" are the same for customers that smile.

namespace packer {

using engine::JsonValue;

namespace {

struct Customer {
    std::string name, head;
    engine::Vec2 eyes;
    bool male = false, smiles = false;
    Speaker voice;
    std::vector<std::vector<std::string>> skins;
};

Customer ReadCustomer(const JsonValue& from, const Place& place) {
    Customer customer;
    customer.name = place.entry;
    place.ExpectPlain(customer.name);
    SourceObject in(from, place);
    in("head", customer.head)("eyes", customer.eyes)("male", customer.male)("smiles", customer.smiles);
    in("skins", customer.skins);
    if (const JsonValue& voice = in["voice"]) {
        SourceObject speaker(voice, place);
        ReadSpeaker(speaker, place, customer.voice);
    }
    if (customer.skins.size() != 3) place.Fault("three skins are expected");
    return customer;
}

void ShowHead(Group& layers, const std::string& head) {
    for (Layer& layer : layers) {
        if (auto* picture = std::get_if<SetPicture>(&layer.content); picture && picture->code == "head")
            picture->code = head;
        if (auto* group = std::get_if<Group>(&layer.content)) ShowHead(*group, head);
    }
}

/// Collects the pictures that one customer needs, and which of them each skin shows.
class Wardrobe {
public:
    Wardrobe(const AtlasSource& ofRig, const Customer& forCustomer, const Place& at)
        : rig(ofRig), customer(forCustomer), place(at), pictures{at.file, "customer", ofRig.scale, {}} {}

    const AtlasSource& Pictures() const { return pictures; }

    JsonValue Skins() {
        JsonValue skins;
        for (const auto& worn : customer.skins) {
            const JsonValue skin = Dress(worn);
            if (!skins) skins.Set("", skin);
            skins.Set("skin" + std::to_string(skins.Members().size()), skin);
        }
        return skins;
    }

private:
    JsonValue Dress(const std::vector<std::string>& worn) {
        std::string head = customer.head;
        for (const std::string& piece : worn)
            if (piece.starts_with(customer.head)) head = piece;
        JsonValue skin;
        for (const SpriteSource& sprite : rig.sprites) {
            const std::size_t slash = sprite.name.find('/');
            if (slash == sprite.name.npos) {
                Add(sprite, sprite.name, head);
                continue;
            }
            const std::string folder = sprite.name.substr(0, slash), name = sprite.name.substr(slash + 1);
            if (folder == "head" || folder == "smile") {
                const bool shows = folder == "head" || customer.smiles;
                skin.Set(name, shows ? Add(sprite, name + "-" + head, head) : "");
            } else if (std::ranges::find(worn, name) != worn.end()) {
                skin.Set(folder, Add(sprite, name, head));
            } else if (!skin[folder]) {
                skin.Set(folder, "");
            }
        }
        for (const std::string& piece : worn)
            if (piece != head && !pictures.Find(piece)) place.Fault("nobody can wear \"" + piece + "\"");
        return skin;
    }

    std::string Add(SpriteSource sprite, const std::string& name, const std::string& head) {
        if (pictures.Find(name)) return name;
        sprite.name = name;
        ShowHead(sprite.layers, head);
        pictures.sprites.push_back(std::move(sprite));
        return name;
    }

    const AtlasSource& rig;
    const Customer& customer;
    const Place& place;
    AtlasSource pictures;
};

/// The rig with this customer's skins and eyes.
JsonValue Figure(const Customer& customer, const JsonValue& rig, const JsonValue& skins) {
    JsonValue figure = rig;
    for (const char* own : {"pictures", "scale"}) figure.Remove(own);
    figure.Set("skins", skins);
    for (const auto& [name, at] : {std::pair{"eyes", engine::Vec2{0, customer.eyes.y}},
                                   {"browLeft", {-customer.eyes.x, 0}},
                                   {"browRight", {customer.eyes.x, 0}}})
        for (JsonValue& part : figure.Find("parts")->Items())
            if (part["name"].Text() == name) {
                engine::Vec2 moved;
                if (part["at"]) ReadValue(part["at"], moved);
                moved += at;
                part.Set("at", JsonValue::List{moved.x, moved.y});
            }
    return figure;
}

/// What the customer says in each mood.
void AddVoice(const Customer& customer, Pack& out) {
    for (const auto& [line, mood] : {std::pair{CustomerSound::greeting, Mood::Greeting},
                                     {CustomerSound::happy, Mood::Happy},
                                     {CustomerSound::anxious, Mood::Anxious},
                                     {CustomerSound::angry, Mood::Angry}}) {
        Voice voice;
        voice.speaker = customer.voice;
        voice.mood = mood;
        SoundSource sound;
        sound.volume = 0.35f;
        sound.voices = {voice};
        const std::string name = customer.name + "_" + std::string(engine::NameOf(line));
        out.Add(name, "clip", "sounds/" + name + ".wav", ToWav(Play(sound)));
    }
}

}  // namespace

void PackCustomers(const Source& source, Pack& out) {
    const std::string rigFile = "skeletons/customer.json";
    const JsonValue rig = source.Json(rigFile);
    JsonValue pictures;
    pictures.Set("sprites", rig["pictures"]);
    pictures.Set("scale", rig["scale"]);
    const AtlasSource all = ReadAtlasSource(pictures, rigFile, source.faults);

    std::map<std::string, engine::Bytes> bundles;
    const JsonValue rows = source.Json();
    for (const auto& [name, row] : rows.Members()) {
        const Place place = source.At(name);
        const Customer customer = ReadCustomer(row, place);
        Wardrobe wardrobe(all, customer, place);
        const JsonValue skins = wardrobe.Skins();
        CheckAtlas(wardrobe.Pictures(), source.supplies, source.faults);
        if (!source.faults.Empty()) continue;
        AddVoice(customer, out);
        Pack bundle;
        AddSkeleton(source, name, Figure(customer, rig, skins), wardrobe.Pictures(), "", bundle);
        AddAtlas(wardrobe.Pictures(), source.supplies, "", bundle);
        bundles["Customer/Bundles/" + name] = bundle.ToBundle();
    }
    for (const auto& [path, bundle] : bundles)
        out.Add("RuntimeData/Downloaded/" + path + "-bundle", "text", "RuntimeData/Downloaded/" + path, bundle);
    std::vector<std::string> names;
    for (const auto& customer : rows.Members()) names.push_back(customer.name);
    AddCustomersList(source, names, out);
    // The first start unpacks this copy. Nobody reads that: the bundles above serve until a newer pack is downloaded.
    out.files["Android/CustomerNew.zip"] = ToZip(bundles);
}

}  // namespace packer
