"""The pictures that the levels of the letter-board event uncover."""

from hidden_summer import balloons, cabin, lighthouse
from hidden_winter import aurora, blossom, castle


def on_picture(draw):
    return lambda picture: draw().draw_on(picture)


PICTURES = {
    "April 1": on_picture(blossom),
    "August 1": on_picture(lighthouse),
    "September 1": on_picture(balloons),
    "October 1": on_picture(cabin),
    "November 1": on_picture(castle),
    "December 1": on_picture(aurora),
}
