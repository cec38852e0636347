using Engine.Pictures;
using Engine.Space;

namespace Toolkit;

/// <summary>A ground and what stops things from falling through it.</summary>
public class TerrainController
{
    public TerrainView Terrain = null!;
    public TerrainCollider? Collider;

    public void Init(TerrainView terrain)
    {
        Terrain = terrain;
        Collider = terrain.Get<TerrainCollider>();
    }
}
