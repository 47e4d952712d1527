/*
 * Binds a named value of the game to QML. Setting the name looks up a function in the game's
 * readings; each refresh of the Ui calls it again, and valueChanged is emitted only if the result
 * differs from the last one. The Ui's note of why it refreshed decides whether a hidden reading
 * may skip the call and whether a change counts as coming by itself.
 */
#include "Reading.h"

#include "Ui.h"

#include <QQmlInfo>
#include <QQuickItem>
#include <QScopedValueRollback>

namespace {

QVariant ToVariant(const Value& value) {
    if (const auto* text = std::get_if<std::string>(&value))
        return QString::fromStdString(*text);
    if (const auto* number = std::get_if<double>(&value)) {
        // Below 2e9 a whole number fits an int, so the cast can't overflow.
        const bool isWhole = std::abs(*number) < 2e9 && *number == std::trunc(*number); // or a text says 1e+05
        return isWhole ? QVariant(int(*number)) : *number;
    }
    if (const auto* truth = std::get_if<bool>(&value))
        return *truth;
    if (const auto* list = std::get_if<Value::List>(&value)) {
        QVariantList items;
        for (const Value& item : *list)
            items << ToVariant(item);
        return items;
    }
    QVariantMap parts;
    for (const auto& [name, part] : std::get<Value::Record>(value))
        parts[QString::fromStdString(name)] = ToVariant(part);
    return parts;
}

}

void Reading::setName(const QString& name) {
    if (name == givenName)
        return;
    ui = Ui::create(qmlEngine(this), nullptr);
    // The connections are made with the first name only, or a later one would refresh twice.
    if (givenName.isEmpty()) {
        connect(ui, &Ui::refreshed, this, &Reading::refresh);
        connect(ui, &QObject::destroyed, this, [this] { read = nullptr; }); // lists delete their items later
    }
    givenName = name;
    read = ui->game.readings.Find(name.toStdString());
    if (!read)
        qmlWarning(this) << "nothing is shown by the name " << name;
    emit nameChanged();
    refresh();
}

QVariant Reading::value() const {
    return ToVariant(last);
}

QVariantList Reading::list() const {
    return value().toList();
}

bool Reading::isInSight() const {
    const auto* item = qobject_cast<QQuickItem*>(parent());
    // Without an item around it there is nothing to hide it, so it counts as in sight.
    return !item || !item->parentItem() || item->parentItem()->isVisible();
}

void Reading::refresh() {
    const bool inSight = isInSight();
    if (!read || (!inSight && ui->cause == Ui::Time))
        return;
    Value now = (*read)();
    if (now == last)
        return;
    last = std::move(now);
    const bool isAutomated = ui->cause == Ui::Automation && !(inSight && ui->game.buttonWithHold.IsPressed());
    // The exchange stands first so that isNew is cleared even if the change is automated. The flag
    // holds while the bindings react to valueChanged and then returns to what it was.
    const QScopedValueRollback quiet(ui->byItself, std::exchange(isNew, false) || isAutomated);
    emit valueChanged();
}
