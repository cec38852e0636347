namespace Brevant;

/// <summary>Puts its children on a circle, the first one at the right, the others against the clock.</summary>
public partial class CircleLayoutGroup : Component
{
    /// <summary>Degrees that all of them share.</summary>
    public int angleView = 360;

    public float radius = 100;

    /// <summary>They look away from the middle.</summary>
    public bool ChangeRotation;

    [RunTime] public Transform[] Slot = [];

    protected override void OnStarted()
    {
        Slot = [.. Transform.Children];
        for (var i = 0; i < Slot.Length; i++)
        {
            var angle = float.DegreesToRadians(angleView) * i / Slot.Length;
            Slot[i].LocalPosition = new Vector3(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius, 0);
            Slot[i].LocalRotation = ChangeRotation ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle) : Quaternion.Identity;
        }
    }
}
