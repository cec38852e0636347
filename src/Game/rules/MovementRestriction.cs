/*
 * Pairs two independent flags; None leaves both of them false.
 */
namespace Torvane;

public partial struct MovementRestriction
{
    public static readonly MovementRestriction None;

    public bool jumpRestricted;
    public bool turnRestricted;
}
