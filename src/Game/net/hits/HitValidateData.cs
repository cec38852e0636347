namespace Torvane;

/// <summary>An attack as the server launched it, to judge by it what the attacker's client reports.</summary>
public partial class HitValidateData
{
    public BaseGameEntity? Attacker;
    public float[] TriggerDurations = [];
    public byte FireSpread;
    public DamageInfo DamageInfo;
    public Dictionary<DamageElement, MinMaxFloat> DamageAmounts = [];
    public CharacterItem? Weapon;
    public BaseSkill? Skill;
    public int SkillLevel;

    // By the trigger and the spread that launched the damage
    public Dictionary<string, HitOriginData> Origins { get; } = [];
    public Dictionary<string, int> HitsCount { get; } = [];
    public HashSet<string> HitObjects { get; } = [];

    /// <summary>What was reported before the server had launched the damage. One sweep of a sword can hit several.</summary>
    public List<HitData> Pendings { get; } = [];
}
