using Toolkit;

namespace QEL;

/// <summary>
/// The referee of one battle. A game shows the damage and the effects. Its owner adds factions with their units and enemies,
/// calls <see cref="PostInitialize()"/>, switches it on and processes it once a frame until it's over.
/// </summary>
public abstract partial class BaseBattleController<tBattleFactionData, tUnit, tCharacterData, tCharacterMasterData, tCharacterStats,
    tSkillController, tBattleSkillData>
    where tBattleFactionData : BaseBattleFactionData<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tUnit : BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tCharacterData : BaseCharacterDataWithStats<tCharacterStats>
    where tCharacterMasterData : BaseCharacterBattleMasterData
    where tCharacterStats : BaseCharacterStats
    where tSkillController : BaseSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    protected Dictionary<uint, tBattleFactionData> factionDict = [];

    private readonly List<tBattleFactionData> pass = [];

    public bool IsActive;

    public virtual void Init() => factionDict = [];

    public virtual void PostInitialize()
    {
        if (factionDict.Count < 2)
        {
            Log.Error("factions should not be null or less than 2.");
            return;
        }
        foreach (var faction in factionDict.Values)
            PostInitialize(faction);
    }

    public virtual void SetEnemies(uint factionId, uint[] enemiesFactionIds) =>
        Find(factionId, nameof(SetEnemies))?.AddEnemyFaction(enemiesFactionIds);

    public virtual void SetEnemy(uint factionId, uint enemyFactionId) => Find(factionId, nameof(SetEnemy))?.AddEnemyFaction(enemyFactionId);

    /// <summary>One whose id is known takes the known one out instead.</summary>
    public virtual void AddFaction(tBattleFactionData factionData)
    {
        if (!factionDict.Remove(factionData.id))
            factionDict.Add(factionData.id, factionData);
    }

    public virtual void AddFactions(tBattleFactionData[] factionsData) => Array.ForEach(factionsData, AddFaction);

    public virtual void RemoveFaction(uint factionIndex) => factionDict.Remove(factionIndex);

    public virtual void AddUnit(uint factionIndex, tUnit unit) => Find(factionIndex, nameof(AddUnit))?.AddUnit(unit);

    public virtual void AddUnits(uint factionIndex, tUnit[] units) => Find(factionIndex, nameof(AddUnits))?.AddUnits(units);

    public virtual void RemoveUnit(uint factionIndex, tUnit unit) => factionDict.GetValueOrDefault(factionIndex)?.RemoveUnit(unit);

    /// <summary>One step of every unit. It's over when one side is left.</summary>
    public virtual void Process()
    {
        if (!IsActive)
            return;
        if (factionDict.Count < 2)
        {
            IsActive = false;
            return;
        }
        pass.Clear(); // a unit's step may change who takes part
        pass.AddRange(factionDict.Values);
        foreach (var faction in pass)
        {
            var units = faction.UnitList;
            for (var i = units.Count - 1; i >= 0; i = Math.Min(i, units.Count) - 1)
                units[i].Process();
        }
        foreach (var faction in pass)
        {
            if (faction.UnitList.Count > 0)
                continue;
            RemoveFaction(faction.id);
            break;
        }
    }

    private tBattleFactionData? Find(uint factionId, string operation)
    {
        if (factionDict.TryGetValue(factionId, out var faction))
            return faction;
        Log.Error($"BattleController {operation} Failed: faction {factionId} not found");
        return null;
    }
}
