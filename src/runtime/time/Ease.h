// Easing curves: each maps the elapsed share of the time to the share of the distance.
#pragma once

using Ease = double (*)(double share);

// "In" starts slowly, "out" ends slowly.
namespace ease {

double linear(double share);
double quintOut(double share);
double backIn(double share);
double backOut(double share);

double quadInOut(double share);
double cubicInOut(double share);
double quartInOut(double share);
double quintInOut(double share);
double sineInOut(double share);
double expoInOut(double share);
double circInOut(double share);
double backInOut(double share);
double bounceInOut(double share);
double elasticInOut(double share);

}  // namespace ease
