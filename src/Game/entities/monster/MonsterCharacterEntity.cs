namespace Torvane;

public partial class MonsterCharacterEntity : BaseMonsterCharacterEntity
{
    /// <summary>Seconds until it comes back, besides those that its body lies there.</summary>
    public void SetRespawnTime(float time) => destroyRespawnDelay = time;

    public override void InitialRequiredComponents()
    {
        base.InitialRequiredComponents();
        WarnWithoutMovement();
    }

    [DevExtMethods("Awake")]
    protected void AwakeMonsterDevExt() => onDead.Add(OnDeathExt);

    [DevExtMethods("OnDestroy")]
    protected void OnDestroyMonsterDevExt() => onDead.Remove(OnDeathExt);

    /// <summary>Maps show the living.</summary>
    protected void OnDeathExt() => ShowOnMap(false);

    protected override void OnRespawnExt()
    {
        base.OnRespawnExt();
        ShowOnMap(true);
    }

    // Without a place of its own the marker hangs on the monster itself.
    private void ShowOnMap(bool isShown)
    {
        if (IsClient && MiniMapUiTransform != Transform)
            MiniMapUiTransform.GameObject.SetActive(isShown);
    }
}
