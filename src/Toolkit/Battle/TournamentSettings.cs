/*
 * Holds a tournament's title and its background picture, which may be null.
 */
using Engine.Pictures;

namespace Toolkit;

public class TournamentSettings : Definition
{
    public string TournamentTitle = "";
    public Sprite? BackgroundSprite;
}
