/*
 * Holds a race together with a toggle; either may be unset.
 */
using Engine.Widgets;

namespace Torvane;

public struct CharacterRaceTogglePair
{
    public CharacterRace? race;
    public Toggle? toggle;
}
