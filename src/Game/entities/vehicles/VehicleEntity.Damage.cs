/*
 * Keeps a vehicle's health and defences and brings about its end. InitStats fills its health on
 * the server, ApplyReceiveDamage takes damage off, and ReceivedDamage calls Destroy once it is
 * dead. Destroy does its work once until _isDestroyed is cleared: it empties the seats, tells all
 * peers and has the object removed. For a vehicle placed by the map, ReturnLater waits and Return
 * then clears the flag, fills the health and spawns it again.
 */
namespace Torvane;

/// <summary>Most vehicles can't be hurt. Those that can are destroyed, and a map's own come back.</summary>
public partial class VehicleEntity
{
    public Dictionary<DamageElement, float> Resistances { get; set; } = [];

    public Dictionary<DamageElement, float> Armors { get; set; } = [];

    public override bool IsImmune
    {
        get => base.IsImmune || !canBeAttacked;
        set => base.IsImmune = value;
    }

    /// <summary>
    /// 1 and not 0 for one that can't be attacked, so InitStats doesn't leave it without health.
    /// </summary>
    public override int MaxHp => canBeAttacked ? hp.GetAmount(level) : 1;

    public virtual void InitStats()
    {
        if (!IsServer)
            return;
        UpdateStats();
        CurrentHp = MaxHp;
    }

    public void UpdateStats()
    {
        Resistances = GameDataHelpers.CombineResistances(resistances, null, level, 1);
        Armors = GameDataHelpers.CombineArmors(armors, null, level, 1);
    }

    protected override void ApplyReceiveDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out CombatAmountType combatAmountType,
        out int totalDamage
    )
    {
        (combatAmountType, totalDamage) = (CombatAmountType.Miss, 0);
        if (!canBeAttacked)
            return;
        var damage = 0f;
        // Each element is lowered by resistances and armours on its own before it is added. No
        // damage amounts count as 0.
        foreach (var (element, amount) in damageAmounts ?? [])
            damage += element.GetDamageReducedByResistance(Resistances, Armors, amount.Random(randomSeed));
        combatAmountType = CombatAmountType.NormalDamage;
        // Kept from going below 0, or a hit would add health.
        totalDamage = Math.Max(0, CurrentGameplayRule.GetTotalDamage(fromPosition, instigator, this, damage, weapon, skill, skillLevel));
        CurrentHp -= totalDamage;
    }

    public override void ReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        base.ReceivedDamage(
            position, fromPosition, instigator, damageAmounts, combatAmountType, totalDamage, weapon, skill, skillLevel, buff, isDamageOverTime);
        if (combatAmountType != CombatAmountType.Miss && this.IsDead())
            Destroy();
    }

    /// <summary>On the server. Whoever sat in it stands beside its wreck.</summary>
    public virtual void Destroy()
    {
        if (!IsServer)
            return;
        // Destroy can also be called without a hit, so the health is brought to 0 here.
        CurrentHp = 0;
        if (_isDestroyed)
            return;
        // Set before the seats are emptied, so that IsSeatAvailable refuses those that fall free.
        _isDestroyed = true;
        RemoveAllPassengers();
        CallAllOnVehicleDestroy();
        if (IsSceneObject)
            ReturnLater().Forget();
        NetworkDestroy(destroyDelay);
    }

    public void CallAllOnVehicleDestroy() => allOnVehicleDestroy.Send(this);

    protected virtual void AllOnVehicleDestroy() => onVehicleDestroy.Invoke();

    private async Task ReturnLater()
    {
        var manager = CurrentGameManager;
        // Both delays count from the destruction: 2 and 5 seconds make 7000 milliseconds.
        await Wait.UnscaledMilliseconds(Numbers.CeilToInt((destroyDelay + destroyRespawnDelay) * 1000), manager.SceneToken);
        if (this.Exists() && manager.IsServer)
            Return();
    }

    protected override void Return()
    {
        // Without this its seats would stay refused and the next Destroy would stop early.
        _isDestroyed = false;
        InitStats();
        CurrentGameManager.Assets.NetworkSpawnScene(ObjectId, SpawnPosition, MapPlane.RandomTurn());
    }
}
