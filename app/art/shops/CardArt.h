#pragma once

#include <QPainter>

enum class CardLook { Payable, Unpaid, Owned, Closed }; // in the order of a button's looks

// A card of the diamond shop without its words: the face at the top, 5/8 as high as the card is wide, the ground and the frame.
void PaintCard(QPainter& painter, const QSize& size, int card, CardLook look);
