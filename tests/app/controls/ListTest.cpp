#include "Player.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include <numeric>
#include <random>

namespace {

constexpr int height = 500, spacing = 8, margin = 12, tail = 200, tailHeight = 50;
constexpr int rowHeights[] = {72, 64, 190, 72, 240};

// The green of a row tells its number.
constexpr const char* source = R"(
import QtQuick
import Quorbs
Rectangle {
    property var heights
    z: 1000; width: 360; height: 500
    List {
        row: Rectangle { required property int number; width: 300; height: heights[number % 5]; color: Qt.rgba(0, number / 255, 0) }
        tail: Rectangle { width: 300; height: 50; color: Qt.rgba(0, 200 / 255, 0) }
    }
})";

using Numbers = std::vector<int>;
using Sight = std::vector<std::pair<int, int>>; // rows from top to bottom, and where each of them ends

Numbers UpTo(int last) {
    Numbers numbers(last);
    std::iota(numbers.begin(), numbers.end(), 1);
    return numbers;
}

class UnevenList : public testing::Test {
protected:
    UnevenList() {
        player.Look({360, 640});
        QQuickWindow& window = player.ui->window();
        QQmlComponent component(qmlEngine(&window));
        component.setData(source, QUrl("qrc:/Quorbs/UnevenList.qml"));
        page.reset(qobject_cast<QQuickItem*>(
            component.createWithInitialProperties({{"heights", QVariantList(std::begin(rowHeights), std::end(rowHeights))},
                                                   {"parent", QVariant::fromValue(window.contentItem())}})));
        list = page->childItems().front();
    }

    void List(const Numbers& given) {
        numbers = given;
        list->setProperty("numbers", QVariantList(numbers.begin(), numbers.end()));
        player.Draw();
    }
    Numbers Shuffled(Numbers given) {
        std::ranges::shuffle(given, random);
        return given;
    }
    void DragTheBar(int from, int to) {
        QTest::mousePress(&player.ui->window(), Qt::LeftButton, {}, {354, from});
        QTest::mouseMove(&player.ui->window(), {354, to});
        QTest::mouseRelease(&player.ui->window(), Qt::LeftButton, {}, {354, to});
    }

    Sight Seen() {
        const QImage picture = player.ui->window().grabWindow();
        Sight sight;
        for (int y = 0; y < height; ++y)
            if (const QRgb colour = picture.pixel(100, y); qRed(colour) == 0) {
                if (sight.empty() || sight.back().first != qGreen(colour))
                    sight.emplace_back(qGreen(colour), 0);
                sight.back().second = y + 1;
            }
        return sight;
    }

    // What is to be seen so far down the list, or at its end if it is shorter.
    Sight At(int scrolled) const {
        Sight all;
        int end = -spacing;
        for (const int number : numbers)
            all.emplace_back(number, end += spacing + rowHeights[number % 5]);
        all.emplace_back(tail, end = std::max(end, 0) + tailHeight);
        scrolled = std::max(0, std::min(scrolled, end + margin - height));

        Sight sight;
        for (const auto& [number, bottom] : all)
            if (bottom > scrolled && bottom - (number == tail ? tailHeight : rowHeights[number % 5]) < scrolled + height)
                sight.emplace_back(number, std::min(bottom - scrolled, height));
        return sight;
    }
    Sight AtTheEnd() const { return At(1'000'000); }

    TestMachine machine;
    Player player{machine};
    std::unique_ptr<QQuickItem> page;
    QQuickItem* list;
    Numbers numbers;
    std::mt19937 random;
};

}

TEST_F(UnevenList, IsBroughtToItsVeryEnds) {
    for (int round = 0; round < 10; ++round) {
        List(Shuffled(UpTo(29)));
        DragTheBar(5, height + 20);
        ASSERT_EQ(Seen(), AtTheEnd());
        DragTheBar(height - 10, 0);
        ASSERT_EQ(Seen(), At(0));
        player.Wheel(-60);
        ASSERT_EQ(Seen(), AtTheEnd());
        QMetaObject::invokeMethod(list, "toTop");
        ASSERT_EQ(Seen(), At(0));
    }
}

TEST_F(UnevenList, KeepsItsTopRowInPlaceAndLeavesNoGapWhenReorderedAtItsEnd) {
    List(UpTo(29));
    for (int round = 0; round < 1000; ++round) { // few orders throw the estimate off far enough
        player.Wheel(-60);
        const auto [number, bottom] = Seen().front();
        const auto top = std::ranges::find(numbers, number) - numbers.begin();
        List(Shuffled(numbers));
        int scrolled = std::min(rowHeights[number % 5] - bottom, rowHeights[numbers[top] % 5]);
        for (int at = 0; at < top; ++at)
            scrolled += rowHeights[numbers[at] % 5] + spacing;
        ASSERT_EQ(Seen(), At(scrolled)) << round;
    }
}

TEST_F(UnevenList, ShowsItsEndWhenItShrinksBelowItsTopRow) {
    for (const Numbers& left : {UpTo(9), Numbers{9, 4, 7, 2, 12}, UpTo(1), Numbers{29}, Numbers{}}) {
        List(UpTo(29));
        player.Wheel(-30);
        List(left);
        EXPECT_EQ(Seen(), AtTheEnd()) << left.size();
    }
}

TEST_F(UnevenList, PutsNewRowsInTheirPlaces) {
    for (const Numbers& next : {Numbers{5, 10}, {1, 5, 6, 10}, {3, 1, 8, 5, 6, 10}}) {
        List(next);
        EXPECT_EQ(Seen(), At(0));
    }
}

TEST_F(UnevenList, BringsARowToItsTopAlsoWhereRowsAreHalfAPixelHigher) {
    page->setProperty("heights", QVariantList(5, 49.5));
    list->setProperty("rowHeight", 49.5);
    List(UpTo(100));
    for (const int row : {80, 3, 1}) {
        QMetaObject::invokeMethod(list, "show", Q_ARG(QVariant, row), Q_ARG(QVariant, 0));
        player.Draw();
        EXPECT_EQ(Seen().front().first, row);
    }
}
