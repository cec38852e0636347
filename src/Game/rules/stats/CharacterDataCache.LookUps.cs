namespace Torvane;

/// <summary>Single totals by the id of what they belong to; 0 for what is unknown or missing.</summary>
public partial class CharacterDataCache
{
    public float GetAttribute(string id) => GetAttribute(GenericUtils.GenerateHashId(id));

    public float GetAttribute(int dataId) => Find(Attributes, GameInstance.Attributes, dataId);

    public int GetSkill(string id) => GetSkill(GenericUtils.GenerateHashId(id));

    public int GetSkill(int dataId) => Find(Skills, GameInstance.Skills, dataId);

    public float GetResistance(string id) => GetResistance(GenericUtils.GenerateHashId(id));

    public float GetResistance(int dataId) => Find(Resistances, GameInstance.DamageElements, dataId);

    public float GetArmor(string id) => GetArmor(GenericUtils.GenerateHashId(id));

    public float GetArmor(int dataId) => Find(Armors, GameInstance.DamageElements, dataId);

    public MinMaxFloat GetRightHandDamages(string id) => GetRightHandDamages(GenericUtils.GenerateHashId(id));

    public MinMaxFloat GetRightHandDamages(int dataId) => Find(RightHandDamages, GameInstance.DamageElements, dataId);

    public MinMaxFloat GetLeftHandDamages(string id) => GetLeftHandDamages(GenericUtils.GenerateHashId(id));

    public MinMaxFloat GetLeftHandDamages(int dataId) => Find(LeftHandDamages, GameInstance.DamageElements, dataId);

    public int GetEquipmentSet(string id) => GetEquipmentSet(GenericUtils.GenerateHashId(id));

    public int GetEquipmentSet(int dataId) => Find(EquipmentSets, GameInstance.EquipmentSets, dataId);

    private static TValue Find<TKey, TValue>(Dictionary<TKey, TValue> totals, IReadOnlyDictionary<int, TKey> registry, int dataId)
        where TKey : notnull
        where TValue : struct => registry.TryGetValue(dataId, out var key) ? totals.GetValueOrDefault(key) : default;
}
