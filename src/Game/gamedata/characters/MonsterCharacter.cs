namespace Torvane;

/// <summary>A class of monsters: what one can do, and what killing it is worth.</summary>
public partial class MonsterCharacter : BaseCharacter
{
    /// <summary>The level at which everything that grows has the value that was authored.</summary>
    public int defaultLevel = 1;

    public MonsterCharacteristic characteristic = MonsterCharacteristic.Normal;

    /// <summary>Monsters with the same one help each other.</summary>
    public ushort allyId;

    /// <summary>Quests that ask for those take this one, too.</summary>
    public MonsterCharacter? countsAs;

    public float wanderMoveSpeed = 1;
    public float visualRange = 5;
    public float summonedVisualRange = 10;
    public MonsterSkill[] skills = [];

    /// <summary>What a summoned one gives to its master.</summary>
    public Buff summonerBuff = Buff.Empty;

    public DamageInfo damageInfo;
    public DamageIncremental damageAmount;
    public float moveSpeedRateWhileAttacking;
    public IncrementalMinMaxInt randomExp;
    public IncrementalMinMaxInt randomGold;
    public CurrencyRandomAmount[] randomCurrencies = [];
    public ItemDropManager itemDropManager = new();
    public SpecialAbility skinningRequire = SpecialAbility.None;
    public int skinningRequireLevel;
    public BaseItem[] skinningRewards = [];
    public SpecialAbility dnaRequire = SpecialAbility.None;
    public int dnaRequireLevel;
    public BaseItem? dnaReward;

    private Dictionary<BaseSkill, int>? cacheSkillLevels;

    public int DefaultLevel => defaultLevel;

    public MonsterCharacteristic Characteristic => characteristic;

    public ushort AllyId => allyId;

    public float WanderMoveSpeed => wanderMoveSpeed;

    public float VisualRange => visualRange;

    public float SummonedVisualRange => summonedVisualRange;

    public Buff SummonerBuff => summonerBuff;

    public DamageInfo DamageInfo => damageInfo;

    public float MoveSpeedRateWhileAttacking => moveSpeedRateWhileAttacking;

    public ItemDropManager ItemDropManager => itemDropManager;

    public SpecialAbility SkinningRequire => skinningRequire;

    public int SkinningRequireLevel => skinningRequireLevel;

    public BaseItem[] SkinningRewards => skinningRewards;

    public SpecialAbility DnaRequire => dnaRequire;

    public int DnaRequireLevel => dnaRequireLevel;

    public BaseItem? DnaReward => dnaReward;

    public bool CountsAs(MonsterCharacter wanted) => this == wanted || countsAs == wanted;

    public override Dictionary<BaseSkill, int> CacheSkillLevels => cacheSkillLevels ??= GameDataHelpers.CombineSkills([.. skills.SelectMany(FindRow)], null);
}
