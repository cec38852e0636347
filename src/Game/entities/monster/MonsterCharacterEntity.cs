namespace Torvane;

public partial class MonsterCharacterEntity : BaseMonsterCharacterEntity
{
    /// <summary>Seconds until it comes back, besides those that its body lies there.</summary>
    public void SetRespawnDelay(float delay) => destroyRespawnDelay = delay;

    protected override void EntityAwake()
    {
        base.EntityAwake();
        onDead.Add(() => MiniMapUiTransform.GameObject.SetActive(MiniMapUiTransform == Transform));
        onRespawn.Add(() => MiniMapUiTransform.GameObject.SetActive(true));
    }
}
