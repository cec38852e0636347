using System.Runtime.InteropServices;

namespace Engine.Pictures;

/// <summary>Fires, lanterns and spells. The nearest few to the camera are drawn; they cast no shadows.</summary>
public sealed class PointLight : Component
{
    private static readonly List<PointLight> all = [];

    [Authored] private Colour colour = Colour.Parse("#ffb060");
    [Authored] private float strength = 1;
    [Authored] private float range = 8;

    /// <summary>0 to 1: how much the light wavers, as a flame does.</summary>
    [Authored] private float flicker;

    /// <summary>It's lit only once it's really dark. In the dusk it would tint the grass.</summary>
    [Authored] private bool isForTheDark;

    public static ReadOnlySpan<PointLight> All => CollectionsMarshal.AsSpan(all);

    public Colour Colour { get => colour; set => colour = value; }

    public float Strength { get => strength; set => strength = value; }

    public float Range { get => range; set => range = value; }

    public float Flicker { get => flicker; set => flicker = value; }

    public bool IsForTheDark => isForTheDark;

    /// <summary>At night, 0 to 1: by how much it isn't among those that are drawn.</summary>
    public float Unseen { get; set; }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    internal static void Reset() => all.Clear();
}
