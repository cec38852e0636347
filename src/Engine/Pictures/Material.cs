namespace Engine.Pictures;

/// <summary>How a thing's surface differs from the plain colours of its mesh.</summary>
public sealed class Material : Definition
{
    /// <summary>Multiplies the colours; its alpha makes the thing translucent.</summary>
    public Colour tint = Colour.White;

    /// <summary>0 to 1: how much the thing shines in <see cref="glowColour"/>.</summary>
    public float glow;
    public Colour glowColour = Colour.White;

    /// <summary>0 to 1: how much of the thing has dissolved.</summary>
    public float dissolve;

    /// <summary>A picture in place of the mesh's colours, as large as its front.</summary>
    [RunTime] public Texture? Texture;

    public bool IsTranslucent => tint.A < 1;

    public Material Copy() =>
        new() { Name = Name, tint = tint, glow = glow, glowColour = glowColour, dissolve = dissolve, Texture = Texture };
}
