#pragma once

#include "Game.h"

#include <QQmlEngine>
#include <QVariant>

class Ui;

// What the core shows under a name, kept up to date while the item that it stands in is on show:
//   Text { text: cost.value; Reading { id: cost; name: "TextHandler.MK1CostText" } }
// A list is also its list, which is empty until it is read. It may decide whether its own item is visible, so it sleeps only while
// the surroundings of that item are hidden, and wakes for what a tap or automation changes meanwhile.
class Reading : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name READ name WRITE setName NOTIFY nameChanged)
    Q_PROPERTY(QVariant value READ value NOTIFY valueChanged)
    Q_PROPERTY(QVariantList list READ list NOTIFY valueChanged)

public:
    QString name() const { return givenName; }
    void setName(const QString& name);
    QVariant value() const;
    QVariantList list() const;

signals:
    void nameChanged();
    void valueChanged();

private:
    bool isInSight() const;
    void refresh();

    QString givenName;
    Ui* ui = nullptr;
    const std::function<Value()>* read = nullptr;
    bool isNew = true; // what it tells first is no change
    Value last;
};
