// The same grid to play on as for the actions.
#include "tests/actions/play_field.cpp"
