#include "Reading.h"

#include "Ui.h"

#include <QQmlInfo>
#include <QQuickItem>

void Reading::setName(const QString& name) {
    if (name == givenName)
        return;
    Ui* ui = Ui::create(qmlEngine(this), nullptr);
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
    if (const auto* text = std::get_if<std::string>(&last))
        return QString::fromStdString(*text);
    if (const auto* number = std::get_if<double>(&last))
        return *number;
    return std::get<bool>(last);
}

bool Reading::awake() const {
    const auto* item = qobject_cast<QQuickItem*>(parent());
    return !item || !item->parentItem() || item->parentItem()->isVisible();
}

void Reading::refresh() {
    if (!read || !awake())
        return;
    Value now = (*read)();
    if (now == last)
        return;
    last = std::move(now);
    emit valueChanged();
}
