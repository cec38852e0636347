namespace Torvane;

/// <summary>Turns an entity towards a direction, at once or smoothly.</summary>
internal struct YawTurn
{
    private const float SwiftSpeed = 30;

    public float Angle;
    public float Target;

    /// <summary>The share of the way that is turned each second; at once if it isn't above 0.</summary>
    public float Speed;

    /// <summary>Whoever asked to look somewhere is not turned by walking in that frame.</summary>
    public bool IsLookApplied;

    public static YawTurn At(float angle) => new() { Angle = angle, Target = angle, IsLookApplied = true };

    public void Set(float angle) => Angle = Target = angle;

    public void Face(Vector3 direction)
    {
        if (direction.X != 0 || direction.Z != 0)
            Target = Angles.Wrap(MathF.Atan2(direction.X, direction.Z) * (180 / MathF.PI));
    }

    /// <param name="isSwift">Whoever strikes faces his enemy before the blow lands, however many frames there are.</param>
    public void Update(float deltaTime, bool isSwift = false)
    {
        var difference = Angles.Difference(Angle, Target);
        if (Speed <= 0)
            Angle = Target;
        else if (MathF.Abs(difference) > 1)
            Angle += difference * Math.Clamp((isSwift ? MathF.Max(Speed, SwiftSpeed) : Speed) * deltaTime, 0, 1);
        IsLookApplied = true;
    }
}
