/*
 * Tells which hand, if either, a dual wield restriction concerns.
 */
namespace Torvane;

public enum DualWieldRestriction
{
    None = 0,
    MainHandRestricted = 1,
    OffHandRestricted = 2,
}
