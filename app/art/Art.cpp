#include "art/Art.h"

#include "art/academy/BadgeArt.h"
#include "art/academy/BaseArt.h"
#include "art/academy/GearArt.h"
#include "art/academy/PlanetArt.h"
#include "art/academy/UnitArt.h"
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

QImage Art::requestImage(const QString& id, QSize* size, const QSize& requestedSize) {
    const QString name = id.section('/', 0, 0);
    const QColor colour("#" + id.section('/', 1));
    *size = requestedSize.expandedTo({1, 1}); // an item may ask before it has its size
    QImage image(*size, name == "sky" ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);

    const QStringList words = name.split('-'); // "ship-3-1" is ship 3 at stage 1, "flames-3-1-2" her flames in phase 2
    const auto number = [&](int at) { return words.value(at).toInt(); };
    if (name == "sky") {
        PaintSky(painter, *size, colour);
    } else if (words[0] == "badge" && words.size() == 2) { // "badge" itself is a sign
        PaintBadge(painter, *size, number(1), colour);
    } else if (words[0] == "gear" && words.size() == 2) {
        PaintGear(painter, *size, number(1), colour);
    } else if (words[0] == "card") {
        PaintCard(painter, *size, number(1), CardLook(number(2)));
    } else if (words[0] == "crystal") {
        PaintCrystal(painter, *size, number(1), number(2));
    } else if (words[0] == "flask") {
        PaintFlask(painter, *size, number(1), number(2), number(3), colour);
    } else if (name == "hatching") {
        PaintHatching(painter, *size, colour);
    } else if (words[0] == "shop") {
        PaintShopArt(painter, *size, words.value(1), words.value(2), colour);
    } else if (words[0] == "ship") {
        PaintShip(painter, *size, number(1), number(2), colour);
    } else if (words[0] == "unit" && words.size() == 3) {
        PaintUnit(painter, *size, number(1), number(2), colour);
    } else if (words[0] == "base") {
        PaintBase(painter, *size, words.value(1), number(2), colour);
    } else if (words[0] == "flames") {
        PaintFlames(painter, *size, number(1), number(2), colour, number(3));
    } else if (words[0] == "silhouette") {
        PaintSilhouette(painter, *size, number(1), number(2), colour);
    } else if (words[0].startsWith("Astronaut")) {
        PaintAstronaut(painter, *size, name);
    } else if (words[0] == "present") {
        PaintGift(painter, *size, number(1), number(2), colour);
    } else if (name == "glow") {
        PaintGlow(painter, *size, colour);
    } else if (words[0] == "chest") {
        PaintChest(painter, *size, number(1), number(2), colour);
    } else if (name == "chestLight") {
        PaintChestLight(painter, *size, colour);
    } else if (words[0] == "mine") {
        PaintMine(painter, *size, words.value(1), number(2), colour);
    } else if (words[0] == "laboratory") {
        PaintLaboratory(painter, *size, words.value(1), number(2), colour);
    } else if (words[0] == "planet") {
        PaintPlanet(painter, *size, number(1), words.value(2) == "closed");
    } else if (words[0] == "land") {
        PaintLand(painter, *size, number(1));
    } else if (name == "horizon") {
        PaintHorizon(painter, *size, colour);
    } else if (!PaintSign(painter, *size, name, colour)) {
        qWarning() << "there is no picture" << name;
    }
    return image;
}
