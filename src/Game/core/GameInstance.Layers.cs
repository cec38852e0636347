/*
 * Builds the bit masks for aiming, hitting, building and finding the ground, with bit n standing
 * for layer n. Some masks name the layers they want; others start from all layers and take away
 * the reserved and unwanted ones.
 */
namespace Torvane;

// Which layers can be aimed at, hit, built on and stood on.
public partial class GameInstance
{
    // Kept free for the engine; 2 is what rays pass through.
    private const int Reserved = 1 << 1 | 1 << 2 | 1 << 4;

    public int MixWithAttackObstacleLayers(int layerMask) => layerMask | MaskOf(attackObstacleLayers);

    public int MixWithIgnoreRaycastLayers(int layerMask) => layerMask | MaskOf(ignoreRaycastLayers) | 1 << 2;

    public int GetTargetLayerMask() => ~(Reserved | MaskOf(ignoreRaycastLayers));

    /// <summary>
    /// Has to name the same layers as GetDamageableLayerMask, or a ray could hit what this test
    /// refuses.
    /// </summary>
    public bool IsDamageableLayer(int layer) =>
        layer == playerLayer || layer == playingLayer || layer == monsterLayer || layer == vehicleLayer || layer == buildingLayer || layer == harvestableLayer;

    public int GetDamageableLayerMask() => MaskOf([playerLayer, playingLayer, monsterLayer, vehicleLayer, buildingLayer, harvestableLayer]);

    /// <summary>Everything that comes and goes on a map.</summary>
    public int GetEntityLayerMask() => GetMovingLayerMask() | MaskOf([buildingLayer, harvestableLayer]);

    public int GetDamageEntityHitLayerMask() => MixWithAttackObstacleLayers(GetDamageableLayerMask());

    /// <summary>
    /// Buildings stay in the mask, so one can be built on another.
    /// </summary>
    public int GetBuildLayerMask() => ~(Reserved | GetMovingLayerMask() | MaskOf([harvestableLayer]));

    public int GetItemDropGroundDetectionLayerMask() => ~(Reserved | GetMovingLayerMask() | MaskOf(ignoreRaycastLayers));

    public int GetGameEntityGroundDetectionLayerMask() => GetItemDropGroundDetectionLayerMask();

    public int GetHarvestableSpawnGroundDetectionLayerMask() =>
        GetItemDropGroundDetectionLayerMask() & ~MaskOf([buildingLayer, harvestableLayer]);

    public int GetAreaSkillGroundDetectionLayerMask() => GetItemDropGroundDetectionLayerMask() & ~MaskOf([harvestableLayer]);

    public int GetMovingLayerMask() => MaskOf([playerLayer, playingLayer, monsterLayer, npcLayer, vehicleLayer, itemDropLayer]);

    /// <summary>
    /// Layers 3 and 8 give 8 | 256 = 264; no layers give 0. Layers must lie within 0 to 31, because
    /// the shift wraps: 32 would set bit 0.
    /// </summary>
    private static int MaskOf(ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers)
            mask |= 1 << layer;
        return mask;
    }
}
