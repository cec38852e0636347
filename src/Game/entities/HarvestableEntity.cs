namespace Torvane;

public partial class HarvestableEntity : DamageableEntity
{
    /// <summary>So much room it needs around itself.</summary>
    public float colliderDetectionRadius = 2;

    public virtual void SetSpawnArea(GameSpawnArea<HarvestableEntity>? spawnArea, HarvestableEntity spawnPrefab, int spawnLevel, Vector3 spawnPosition) =>
        throw new NotImplementedException();

    public virtual void InitStats() => throw new NotImplementedException();
}
