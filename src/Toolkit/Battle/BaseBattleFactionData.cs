/*
 * Holds one side's units and the ids of the factions it fights. The battle controller files it
 * under its id, walks UnitList directly and drops the side once that list is empty.
 */
namespace Toolkit;

/// <summary>A side of a battle.</summary>
public abstract class BaseBattleFactionData<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tUnit : BaseBattleUnit<tUnit, tCharacterData, tCharacterMasterData, tCharacterStats, tSkillController, tBattleSkillData>
    where tCharacterData : BaseCharacterDataWithStats<tCharacterStats>
    where tCharacterMasterData : BaseCharacterBattleMasterData
    where tCharacterStats : BaseCharacterStats
    where tSkillController : BaseSkillController<tBattleSkillData>
    where tBattleSkillData : BaseBattleSkillData, new()
{
    public uint id;
    public List<tUnit> UnitList = [];
    public uint[]? EnemyFactionIds;

    public void AddUnit(tUnit unit) => UnitList.Add(unit);

    public void AddUnits(tUnit[] units) => UnitList.AddRange(units);

    /// <summary>
    /// Does nothing if the unit isn't in the list.
    /// </summary>
    public void RemoveUnit(tUnit unit) => UnitList.Remove(unit);

    /// <summary>
    /// Makes a new array each time; an id added twice is listed twice.
    /// </summary>
    public void AddEnemyFaction(uint factionId) => EnemyFactionIds = [.. EnemyFactionIds ?? [], factionId];

    /// <summary>
    /// The first call keeps the caller's own array, later ones build a new one.
    /// </summary>
    public void AddEnemyFaction(uint[] factionIds) => EnemyFactionIds = EnemyFactionIds is null ? factionIds : [.. EnemyFactionIds, .. factionIds];
}
