/*
 * Stores the value and fills a picture to match its place in the range.
 */
#include "ui/framework/bars/ImageProgressbar.h"

namespace Vrumble {

DEFINE_TYPE(ImageProgressbar, BASES(Progressbar) FIELDS(fill, value, min, max))

void ImageProgressbar::SetValue(float newValue) {
    // Has to come before the fill, since `Fraction` reads it back through `Value`.
    value = newValue;
    if (fill) fill->SetFillAmount(Fraction());
}

}  // namespace Vrumble
