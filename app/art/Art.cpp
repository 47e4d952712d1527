#include "art/Art.h"

#include "art/academy/BadgeArt.h"
#include "art/academy/BaseArt.h"
#include "art/academy/GearArt.h"
#include "art/academy/PlanetArt.h"
#include "art/academy/UnitArt.h"
#include "art/core/FaceArt.h"
#include "art/core/MachineArt.h"
#include "art/core/QuorbArt.h"
#include "art/fleet/ShipArt.h"
#include "art/navigation/AstronautArt.h"
#include "art/research/FlaskArt.h"
#include "art/research/LaboratoryArt.h"
#include "art/shards/CrystalArt.h"
#include "art/shards/MineArt.h"
#include "art/shared/Signs.h"
#include "art/shared/Space.h"
#include "art/shops/CardArt.h"
#include "art/shops/ChestArt.h"
#include "art/shops/GiftArt.h"
#include "art/shops/ShopArt.h"

#include <functional>
#include <map>
#include <tuple>

namespace {

// What a picture's name says after its kind, word by word, and its colour.
struct Request {
    QStringList words;
    QColor colour;

    QString Next() { return words.isEmpty() ? "" : words.takeFirst(); }
    void Take(QString& text) { text = Next(); }
    void Take(int& number) { number = Next().toInt(); }
    void Take(bool& yes) { yes = !QStringList{"", "0"}.contains(Next()); }
    void Take(CardLook& look) { look = CardLook(Next().toInt()); }
    void Take(QColor& tone) { tone = colour; }
};

// A painter is given what it asks for, in its order: PaintShip wants ship and stage, so "ship-3-1" is ship 3 at stage 1.
struct Picture {
    template <class Size, class... Part>
    Picture(void (*painter)(QPainter&, const Size&, Part...))
        : paint([painter](QPainter& canvas, const QSize& size, Request request) {
              std::tuple<std::remove_cvref_t<Part>...> all;
              const auto take = [&](auto&... part) {
                  (request.Take(part), ...);
                  painter(canvas, size, part...);
              };
              std::apply(take, all);
          }) {}

    std::function<void(QPainter&, const QSize&, Request)> paint;
};

const std::map<QString, Picture> pictures = {
    {"Astronaut", PaintAstronaut},
    {"badge", PaintBadge},
    {"banner", PaintBanner},
    {"base", PaintBase},
    {"card", PaintCard},
    {"chest", PaintChest},
    {"chestLight", PaintChestLight},
    {"crystal", PaintCrystal},
    {"flames", PaintFlames},
    {"flask", PaintFlask},
    {"gear", PaintGear},
    {"glow", PaintGlow},
    {"hatching", PaintHatching},
    {"horizon", PaintHorizon},
    {"icon", PaintIcon},
    {"laboratory", PaintLaboratory},
    {"land", PaintLand},
    {"machine", PaintMachine},
    {"mine", PaintMine},
    {"planet", PaintPlanet},
    {"present", PaintGift},
    {"quorb", PaintQuorb},
    {"ring", PaintRing},
    {"ship", PaintShip},
    {"shop", PaintShopArt},
    {"silhouette", PaintSilhouette},
    {"sky", PaintSky},
    {"unit", PaintUnit},
};

}

QImage Art::requestImage(const QString& id, QSize* size, const QSize&) {
    const QStringList parts = id.split('/');
    *size = QSize(parts[2].toInt(), parts[3].toInt()).expandedTo({1, 1});
    return Paint(parts[0], "#" + parts[1], *size);
}

QImage Art::Paint(const QString& name, QColor colour, QSize size) {
    QImage image(size, name == "sky" ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);

    if (PaintSign(painter, size, name, colour)) // "badge" is a sign, "badge-3" a picture
        return image;
    QStringList words = name.split('-');
    if (const auto picture = pictures.find(words.takeFirst()); picture != pictures.end())
        picture->second.paint(painter, size, {words, colour});
    else
        qWarning() << "there is no picture" << name;
    return image;
}
