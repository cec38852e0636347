using System.Numerics;

namespace Engine.Pictures;

/// <summary>A picture for panels: a model, seen from one side.</summary>
public sealed class Sprite : Definition
{
    public Model? model;

    /// <summary>How the model is turned before it is pictured, in degrees.</summary>
    public Vector3 turn = new(20, 145, 0);

    public Colour tint = Colour.White;
}
