/*
 * Shows the modifier tree from pictures kept per node. Refresh compares the game's values with
 * those last seen, builds the faces anew and drops the picture of a node whose face differs;
 * Restyle drops them all. paint then has Prepare make what is lacking for the nodes in sight, and
 * lays edges, pictures, selection and faded ends over each other. componentComplete has to run
 * before any of this, since it sets the game and the art.
 */
#include "art/loopmods/TreeCanvas.h"

#include "Ui.h"

namespace {

const Modifier& RowOf(const QString& id) {
    const auto row = std::ranges::find_if(startModifiers, [&](const Modifier& row) { return id == QLatin1String(row.node.id); });
    // An unknown or empty id ends up at row 1, so callers get a row in any case.
    return row == startModifiers.end() ? startModifiers[1] : *row;
}

QPointF PlaceOf(const Modifier& row) {
    return QPoint(row.place.x, row.place.y);
}

template <class T>
T Read(const Game& game, const char* pattern, const Modifier& row) {
    return std::get<T>(game.Read(FillPattern(pattern, row.node.id)));
}

NodeFace FaceOf(const Game& game, const Modifier& row) {
    const auto text = [&](const char* pattern) { return QString::fromStdString(Read<std::string>(game, pattern, row)); };
    const int node = row.node.position, level = game.state.LMLevel[node];
    const bool open = game.loopModifiers.Available(node);
    // Tested from the top stage down, so a node with a level counts as bought even if it is not
    // available. At level 4 of 5, lastLevel is true and filled is 0.8; an endless node has no
    // share to show and stands at one half.
    return {.stage = game.loopModifiers.IsMaxed(node) ? NodeFace::Maxed
                     : level > 0                      ? NodeFace::Bought
                     : open                           ? NodeFace::Open
                                                      : NodeFace::Closed,
            .forSale = row.IsForSale(),
            .payable = game.loopModifiers.IsOnOffer(node),
            .lastLevel = level + 1 == row.maxLevel,
            .filled = row.maxLevel == Modifier::endless ? 0.5 : double(level) / row.maxLevel,
            .sign = text("LoopModifiers.LM{}Icon"),
            .number = text("LoopModifiers.LM{}IconNumber"),
            .level = text("TextHandlerLoopMods.LM{}ScrollViewLevelText"),
            .name = row.name,
            .outline = game.state.LMCostIndicators ? text("ButtonRecoloring.LM{}Outline") : ""};
}

}

QPointF TreeCanvas::placeOf(const QString& id) const {
    return PlaceOf(RowOf(id));
}

// Takes in the node and its direct children. A node without children gives a rectangle of no size
// at its own place, so callers must not divide by its width or height.
QRectF TreeCanvas::familyOf(const QString& id) const {
    const Modifier& parent = RowOf(id);
    QPolygonF places({PlaceOf(parent)});
    for (const Modifier& row : startModifiers)
        if (std::ranges::count(row.parents, parent.node.position, &Node::position))
            places << PlaceOf(row);
    return places.boundingRect();
}

QString TreeCanvas::nearest(QPointF place) const {
    const auto distance = [&](const Modifier& row) { return QLineF(place, PlaceOf(row)).length(); };
    return std::ranges::min_element(startModifiers, {}, distance)->node.id;
}

const NodeFace& TreeCanvas::faceOf(const QString& id) const {
    return nodes[RowOf(id).node.position].face;
}

void TreeCanvas::componentComplete() {
    QQuickPaintedItem::componentComplete();
    const Ui* ui = Ui::create(qmlEngine(this), nullptr);
    game = &ui->game;
    connect(ui, &Ui::refreshed, this, &TreeCanvas::Refresh);
    connect(this, &TreeCanvas::styleChanged, this, &TreeCanvas::Restyle);
    for (const auto changed : {&TreeCanvas::sightChanged, &TreeCanvas::belowChanged, &TreeCanvas::selectedChanged})
        connect(this, changed, this, [this] { update(); });
    // Called by hand, as changes made while the properties were first set came before the
    // connections.
    Restyle();
    Refresh();
}

void TreeCanvas::Restyle() {
    // NodeArt copies the theme's colours, so it is built anew, and pictures drawn with the old one
    // or at the old unit must go.
    art.emplace(*theme, overview);
    for (Shown& node : nodes)
        node.picture = {};
    update();
}

void TreeCanvas::Refresh() {
    const MasterManager& MM = game->state;
    // These are references, copied into seen at the end. Whatever else FaceOf comes to depend on
    // must be added here and to seen, or the early return keeps faces stale.
    const auto now = std::tie(MM.LMLevel, MM.ModPoints, MM.LMCostIndicators);
    if (seen && *seen == now)
        return;

    bool anyHasGrown = false;
    for (const Modifier& row : startModifiers) {
        const int at = row.node.position;
        Shown& node = nodes[at];
        const NodeFace face = FaceOf(*game, row);
        // seen still holds the old values here, so it may be replaced only after the loop. On the
        // first pass it is empty and nothing grows. From level 2 to 3 the level tells; from closed
        // to open, the stage does.
        node.hasGrown = seen && (MM.LMLevel[at] > std::get<0>(*seen)[at] || face.stage > node.face.stage);
        anyHasGrown |= node.hasGrown;
        node.edgesLit = Read<bool>(*game, "LoopModifiers.LM{}Skeleton", row);
        if (std::exchange(node.face, face) != face)
            node.picture = {};
    }
    seen = now;
    update();
    // Sent last, so that a receiver already finds the new faces.
    if (anyHasGrown)
        emit grown();
}

// Rounded one by one, so that all nodes move by the same whole pixels.
QPoint TreeCanvas::Pixel(QPointF place) const {
    // With zoom 100, centre (2, 1) and an item of 400 by 300, the shift is (0, 50), and place (3,
    // 1) lands on (300, 150).
    return (place * zoom).toPoint() + (boundingRect().center() - centre * zoom).toPoint();
}

void TreeCanvas::Prepare(Shown& node) const {
    const double density = window()->effectiveDevicePixelRatio();
    node.nameAreas = art->NameAreas(node.face);
    // Sized in device pixels: 104 by 112 units at unit 1.5 and density 2 make 312 by 336. The
    // ratio set next lets the painter go on in the item's own pixels.
    node.picture = QImage((art->Bounds().size() * unit * density).toSize(), QImage::Format_ARGB32_Premultiplied);
    node.picture.setDevicePixelRatio(density);
    node.picture.fill(Qt::transparent);
    QPainter painter(&node.picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(unit, unit);
    painter.translate(-art->Bounds().topLeft());
    art->Paint(painter, node.face);
}

void TreeCanvas::PaintEdges(QPainter& painter) const {
    for (const Modifier& row : startModifiers)
        for (const Node& parent : row.parents) {
            if (parent.position == 0)
                continue;
            const QPointF from = Pixel(PlaceOf(startModifiers[parent.position])), to = Pixel(PlaceOf(row));
            // The margin leaves room for the pen, and it gives level and upright edges an area: a
            // rectangle without height or width intersects nothing.
            if (!QRectF(from, to).normalized().adjusted(-4, -4, 4, 4).intersects(boundingRect()))
                continue;
            const Shown& node = nodes[row.node.position];
            QPen pen = art->EdgePen(node.edgesLit, node.face.stage);
            pen.setWidthF(pen.widthF() * unit);
            painter.setPen(pen);
            painter.drawLine(from, to);
        }
}

// The tree pales towards the page's controls. Behind a sheet it goes on, since a wide window shows it on both sides.
void TreeCanvas::FadeEnds(QPainter& painter) const {
    const auto fade = [&](double end, double gone, double whole) {
        QLinearGradient shade(0, gone, 0, whole);
        shade.setStops({{0, QColor(0, 0, 0, 230)}, {1, Qt::transparent}});
        painter.fillRect(QRectF(QPointF(0, end), QPointF(width(), whole)).normalized(), shade);
    };
    // With 60 pixels covered above and unit 1, the tree is nine tenths gone down to 48 and whole
    // from 72. With a selection the top fade begins at the item's edge and the lower one is left
    // out.
    const double half = 12 * unit, top = selected.isEmpty() ? above : half, bottom = height() - below;
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOut);
    fade(0, top - half, top + half);
    if (selected.isEmpty())
        fade(height(), bottom + half, bottom - half);
}

void TreeCanvas::paint(QPainter* painter) {
    painter->setRenderHint(QPainter::Antialiasing);
    PaintEdges(*painter);

    const QTransform plain = painter->transform();
    const auto moveTo = [&](const Modifier& row, double scale = 1) {
        const QPoint at = Pixel(PlaceOf(row));
        painter->setTransform(QTransform(plain).translate(at.x(), at.y()).scale(scale * unit, scale * unit));
    };
    const QRectF bounds = QTransform::fromScale(unit, unit).mapRect(art->Bounds());
    std::vector<const Modifier*> inSight;
    for (const Modifier& row : startModifiers)
        if (bounds.translated(Pixel(PlaceOf(row))).intersects(boundingRect()))
            inSight.push_back(&row);
        else
            nodes[row.node.position].picture = {};

    // Edges pale where they pass behind a name.
    painter->setCompositionMode(QPainter::CompositionMode_DestinationOut);
    // A loop of its own before any picture is drawn, or the rubbing out would also eat into
    // neighbouring nodes.
    for (const Modifier* row : inSight) {
        Shown& node = nodes[row->node.position];
        if (node.picture.isNull())
            Prepare(node);
        moveTo(*row);
        for (const QRectF& area : node.nameAreas)
            painter->fillRect(area, QColor(0, 0, 0, 200));
    }
    painter->setCompositionMode(QPainter::CompositionMode_SourceOver);

    for (const Modifier* row : inSight) {
        const Shown& node = nodes[row->node.position];
        const bool swells = node.hasGrown && wave < 1;
        if (swells) {
            moveTo(*row);
            art->PaintWave(*painter, wave);
        }
        // An unscaled picture lies on whole pixels and needs no smoothing. The swelling peaks at
        // 1.25 when wave is 0.5 and is back at 1 at both ends.
        painter->setRenderHint(QPainter::SmoothPixmapTransform, swells);
        moveTo(*row, swells ? 1 + wave * (1 - wave) : 1);
        painter->drawImage(art->Bounds(), node.picture);
    }
    if (!selected.isEmpty()) {
        moveTo(RowOf(selected));
        art->PaintSelection(*painter);
    }
    // FadeEnds counts in the item's pixels, not in a node's units.
    painter->setTransform(plain);
    FadeEnds(*painter);
}
