/*
 * Adds up, frame by frame, how far the camera moves relative to the hero and how far the hero
 * moves across the screen, then gives the sums as rates. Add compares a frame with the place and
 * offset that the one before left behind, and Swings counts the turns back. BeginFight makes the
 * next frame a mere starting point, while sums, seconds and returns carry on from fight to fight.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>How restless the picture is although nothing turns: how far the lens goes to and fro around the hero, and he across the picture.</summary>
internal sealed class Sway
{
    private readonly Swings swings = new(0.1f); // of half the picture
    private Vector3 offset;
    private float place;
    private int frames;
    private double seconds;
    private float aside;
    private float deep;
    private float high;
    private float across;

    public void BeginFight() => frames = 0;

    public void Add(Camera camera, BaseGameEntity hero, bool isRolling)
    {
        var way = camera.Transform.Position - hero.EntityTransform.Position;
        var (right, ahead) = (camera.Transform.Right, (camera.Transform.Forward with { Y = 0 }).Normalized());
        var now = new Vector3(Vector3.Dot(way, right), way.Y, Vector3.Dot(way, ahead));
        // From -1 at the left edge to 1 at the right, so 0.1 in Swings is a twentieth of the
        // width.
        var at = camera.WorldToScreen(hero.EntityTransform.Position + Vector3.UnitY).X / Screen.Width * 2 - 1;
        if (frames++ == 0)
        {
            swings.Begin(at);
        }
        else if (isRolling)
        {
            // Such a frame adds neither time nor way, but the next one is measured from it.
            swings.Skip(at);
        }
        else
        {
            seconds += Time.Delta;
            (aside, high, deep) = (aside + MathF.Abs(now.X - offset.X), high + MathF.Abs(now.Y - offset.Y), deep + MathF.Abs(now.Z - offset.Z));
            across += MathF.Abs(at - place);
            swings.Add(at);
        }
        (offset, place) = (now, at);
    }

    public override string ToString() =>
        $"the lens goes {aside / seconds:0.00} m a second aside, {high / seconds:0.00} up and down, {deep / seconds:0.00} to and fro, and he {100 * across / 2 / seconds:0.0} % of the picture's width, {swings.Returns / seconds * 60:0} times a minute back";
}
