namespace Torvane;

/// <summary>A class that players choose.</summary>
public partial class PlayerCharacter : BaseCharacter
{
    public SkillLevel[] skillLevels = [];
    public SkillLevel[] craftSkills = [];
    public SkillLevel[] cookingSkills = [];
    public SkillLevel[] herbalismSkills = [];
    public SkillLevel[] gatheringSkills = [];
    public SkillLevel[] huntingSkills = [];
    public SkillLevel[] limitedBreak = [];
    public SkillLevel[] homeSystemSkills = [];

    // What a new character wears and carries
    public BaseItem? rightHandEquipItem;
    public BaseItem? leftHandEquipItem;
    public BaseItem?[] armorItems = [];
    public ItemAmount[] startItems = [];

    // Where it enters the world: the first map if none is named
    public BaseMapInfo? startMap;
    public bool useOverrideStartPosition;
    public Vector3 overrideStartPosition;
    public bool useOverrideStartRotation;
    public Vector3 overrideStartRotation;
    public StartMapByCondition[] startPointsByCondition = [];

    private Dictionary<int, List<StartMapByCondition>>? cacheStartMapsByCondition;
    private Dictionary<BaseSkill, int>? cacheSkillLevels;

    public BaseItem? RightHandEquipItem => rightHandEquipItem;

    public BaseItem? LeftHandEquipItem => leftHandEquipItem;

    public BaseItem?[] ArmorItems => armorItems;

    public ItemAmount[] StartItems => startItems;

    public BaseMapInfo? StartMap => startMap.Exists() ? startMap : GameInstance.MapInfos.Values.FirstOrDefault();

    public Vector3 StartPosition => useOverrideStartPosition ? overrideStartPosition : StartMap?.StartPosition ?? default;

    public Vector3 StartRotation => useOverrideStartRotation ? overrideStartRotation : StartMap?.StartRotation ?? default;

    /// <summary>By the faction's data id; 0 for everybody else.</summary>
    public Dictionary<int, List<StartMapByCondition>> CacheStartMapsByCondition =>
        cacheStartMapsByCondition ??= startPointsByCondition
            .GroupBy(point => point.forFaction.Exists() ? point.forFaction.DataId : 0)
            .ToDictionary(group => group.Key, group => group.ToList());

    public override Dictionary<BaseSkill, int> CacheSkillLevels =>
        cacheSkillLevels ??= GameDataHelpers.CombineSkills(
            [
                .. skillLevels, .. craftSkills, .. cookingSkills, .. herbalismSkills, .. gatheringSkills, .. huntingSkills, .. limitedBreak,
                .. homeSystemSkills,
            ],
            null, 1);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddItems(armorItems);
        GameInstance.AddItems([rightHandEquipItem]);
        GameInstance.AddItems([leftHandEquipItem]);
        GameInstance.AddItems(startItems);
        GameInstance.AddMapInfos([startMap]);
    }
}
