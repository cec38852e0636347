using System.Numerics;

namespace Engine.Pictures;

/// <summary>A stretch of upright rocks. Who comes near sees the blocks of which they are made.</summary>
public sealed class ButtressView : GroundView
{
    private const float NearUpTo = 28;
    private const float ComingUpTo = 70; // it is there before a rider is

    private RockStretch rocks = null!;
    private Mesh? shown;
    private FormChange change;

    public override Mesh? Mesh => shown;

    public override Mesh? FormerMesh => change.Former;

    public override float Change => change.Share;

    internal void Show(RockStretch stretch, GroundMap map)
    {
        Show(stretch.Plain, map);
        (rocks, shown) = (stretch, stretch.Plain);
    }

    public override void Prepare(Camera camera)
    {
        var distance = (Vector3.Distance(camera.Transform.Position, rocks.Plain.Centre) - rocks.Plain.Radius) * camera.Coarseness;
        if (distance < ComingUpTo)
            rocks.BeginNear();
        shown = distance < NearUpTo ? rocks.Near ?? rocks.Plain : rocks.Plain;
        change.Show(shown, camera, IsSeen);
    }
}
