using Engine.Pictures;

namespace Brevant;

/// <summary>Keeps something that hangs in the world some way off its own place, and moves it there smoothly.</summary>
internal struct Lift
{
    private const float Speed = 14;

    private Vector3 shift;
    private Vector2 pixels;
    private bool isPlaced;

    public readonly bool IsUp => pixels.Y > 1;

    /// <summary>Where it has been moved: left is less than 0.</summary>
    public readonly int Side => MathF.Abs(pixels.X) > 1 ? Math.Sign(pixels.X) : 0;

    /// <summary>It hangs in its own place again, to be measured there.</summary>
    public void TakeBack(Transform thing)
    {
        thing.LocalPosition -= shift;
        shift = default;
    }

    /// <summary>Next time it appears where it has to be.</summary>
    public void Forget() => isPlaced = false;

    /// <returns>How far it is by now.</returns>
    public Vector2 Move(Transform thing, Camera camera, Vector2 wanted, float metresPerPixel)
    {
        pixels = isPlaced ? pixels + (wanted - pixels) * Math.Min(1, Speed * Time.UnscaledDelta) : wanted;
        isPlaced = true;
        var home = thing.LocalPosition;
        thing.Position += (camera.Transform.Right * pixels.X + camera.Transform.Up * pixels.Y) * metresPerPixel;
        shift = thing.LocalPosition - home;
        return pixels;
    }
}
