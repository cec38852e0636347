using System.Numerics;

namespace Engine.Pictures;

/// <summary>Something of a terrain's places around which beasts or people come and go: nothing as large as an outcrop stands there.</summary>
public interface INeedsOpenGround
{
    /// <summary>x and z, and how many metres around it.</summary>
    IEnumerable<(Vector2 Place, float Room)> OpenGround { get; }
}
