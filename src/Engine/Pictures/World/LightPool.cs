using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// What the lamp above it throws onto the ground at night while it isn't among the few that are reckoned with, so that a
/// village is lit from afar, too. Its object is at the height of the ground.
/// </summary>
public sealed class LightPool : View
{
    private const int Sides = 24;
    private const float Faintest = 0.02f;

    // How far from the middle, as a share of the lamp's range, and how bright it is there.
    private static readonly (float Reach, float Light)[] rings = [(0, 1), (0.24f, 0.85f), (0.36f, 0.5f), (0.5f, 0.2f), (0.66f, 0.05f), (0.8f, 0)];

    private static Mesh? disc;

    [Authored] private float strength = 0.75f;

    private PointLight? lamp;
    private bool isLit;

    public override bool IsTranslucent => true;

    public override Mesh? Mesh => isLit ? disc ??= MakeDisc() : null;

    protected override void OnCreated()
    {
        lamp = GameObject.GetInParent<PointLight>(includeInactive: true);
        (CastsShadow, FollowsGround) = (false, true);
    }

    public override void Prepare(Camera camera)
    {
        isLit = lamp?.Unseen > Faintest;
        if (lamp is null || !isLit)
            return;
        OwnMaterial.tint = lamp.Colour with { A = strength * lamp.Unseen };
        Transform.LocalScale = new Vector3(lamp.Range);
    }

    private static Mesh MakeDisc()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        foreach (var (reach, light) in rings)
        {
            for (var side = 0; side < Sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                vertices.Add(new() { Position = new(sin * reach, 0, cos * reach), Normal = Vector3.UnitY, Colour = new Colour(1, 1, 1, light).ToBytes() });
            }
        }
        for (var ring = 0; ring < rings.Length - 1; ring++)
        {
            for (var side = 0; side < Sides; side++)
            {
                var (a, b) = (ring * Sides + side, ring * Sides + (side + 1) % Sides);
                indices.AddRange([(ushort)a, (ushort)(a + Sides), (ushort)b, (ushort)b, (ushort)(a + Sides), (ushort)(b + Sides)]);
            }
        }
        var mesh = new Mesh { Name = "pool of light" };
        mesh.Set([.. vertices], [.. indices]);
        return mesh;
    }
}
