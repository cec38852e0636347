/*
 * Picks one of up to eight clips for the direction a flat character faces. A missing diagonal
 * falls back to its vertical neighbour, so DownLeft without a clip shows down, not left. A missing
 * main direction gives null unless Complete filled it beforehand.
 */
namespace Torvane;

/// <summary>A clip for each direction. Diagonals may be left out.</summary>
public partial class CharacterAnimation2D
{
    public AnimationClip2D? down;
    public AnimationClip2D? up;
    public AnimationClip2D? left;
    public AnimationClip2D? right;
    public AnimationClip2D? downLeft;
    public AnimationClip2D? downRight;
    public AnimationClip2D? upLeft;
    public AnimationClip2D? upRight;

    /// <summary>
    /// Any value not listed, Down among them, gives down.
    /// </summary>
    public AnimationClip2D? GetClipByDirection(DirectionType2D directionType) => directionType switch
    {
        DirectionType2D.Up => up,
        DirectionType2D.Left => left,
        DirectionType2D.Right => right,
        DirectionType2D.DownLeft => downLeft ?? down,
        DirectionType2D.DownRight => downRight ?? down,
        DirectionType2D.UpLeft => upLeft ?? up,
        DirectionType2D.UpRight => upRight ?? up,
        _ => down,
    };

    /// <summary>Takes the main directions that it lacks from another.</summary>
    public void Complete(CharacterAnimation2D other) =>
        (down, up, left, right) = (down ?? other.down, up ?? other.up, left ?? other.left, right ?? other.right);
}
