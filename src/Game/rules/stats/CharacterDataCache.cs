namespace Torvane;

/// <summary>
/// Everything that is totalled from a character. A change only marks it; the next read works it all out anew.
/// </summary>
public partial class CharacterDataCache
{
    private CharacterStats stats;

    public bool IsRecaching { get; private set; }

    public CharacterStats Stats => stats;

    public Dictionary<Attribute, float> Attributes { get; private set; } = [];

    public Dictionary<BaseSkill, int> Skills { get; private set; } = [];

    public Dictionary<DamageElement, float> Resistances { get; private set; } = [];

    public Dictionary<DamageElement, float> Armors { get; private set; } = [];

    public Dictionary<DamageElement, MinMaxFloat> RightHandDamages { get; private set; } = [];

    public Dictionary<DamageElement, MinMaxFloat> LeftHandDamages { get; private set; } = [];

    public KeyValuePair<DamageElement?, MinMaxFloat>? RightHandWeaponDamage { get; private set; }

    public KeyValuePair<DamageElement?, MinMaxFloat>? LeftHandWeaponDamage { get; private set; }

    public Dictionary<DamageElement, MinMaxFloat> IncreaseDamages { get; private set; } = [];

    public Dictionary<DamageElement, MinMaxFloat> IncreaseDamagesRate { get; private set; } = [];

    /// <summary>Pieces beyond the first of each set that is worn.</summary>
    public Dictionary<EquipmentSet, int> EquipmentSets { get; private set; } = [];

    /// <summary>How much more a blow does with other weapons, as far as somebody has asked: each totals the character twice.</summary>
    public Dictionary<CharacterItem, float> GainsInDamage { get; } = [];

    public float BaseMoveSpeed { get; private set; }

    public float TotalItemWeight { get; private set; }

    public int TotalItemSlot { get; private set; }

    public float LimitItemWeight { get; private set; }

    public int LimitItemSlot { get; private set; }

    public bool IsOverweight { get; private set; }

    public int BattlePoints { get; private set; }

    public CharacterItem? RightHandItem { get; private set; }

    public CharacterItem? LeftHandItem { get; private set; }

    public bool IsRightHandItemAvailable { get; private set; }

    public bool IsLeftHandItemAvailable { get; private set; }

    public int MaxHp => (int)stats.hp;

    public int MaxMp => (int)stats.mp;

    public int MaxStamina => (int)stats.stamina;

    public int MaxFood => (int)stats.food;

    public int MaxWater => (int)stats.water;

    public float AtkSpeed => stats.atkSpeed;

    public float MoveSpeed => stats.moveSpeed;

    public float JumpHeight => stats.jumpHeight;

    public float HeadDamageAbsorbs => stats.headDamageAbsorbs;

    public float BodyDamageAbsorbs => stats.bodyDamageAbsorbs;

    public float FallDamageAbsorbs => stats.fallDamageAbsorbs;

    public float GravityRate => stats.gravityRate;

    public CharacterDataCache MarkToMakeCaches()
    {
        IsRecaching = true;
        return this;
    }

    /// <summary>The item of the hand that was asked for, or of the other one if only that can attack.</summary>
    public CharacterItem GetAvailableWeapon(ref bool isLeftHand)
    {
        isLeftHand = IsLeftHandItemAvailable && (isLeftHand || !IsRightHandItemAvailable);
        return (isLeftHand ? LeftHandItem : RightHandItem)!;
    }

    public void SetStats(CharacterStats value) => stats = value;

    public void SetAttributes(Dictionary<Attribute, float> value) => Attributes = value;

    public void SetResistances(Dictionary<DamageElement, float> value) => Resistances = value;

    public void SetArmors(Dictionary<DamageElement, float> value) => Armors = value;

    public void SetRightHandDamages(Dictionary<DamageElement, MinMaxFloat> value) => RightHandDamages = value;

    public void SetRightHandWeaponDamage(KeyValuePair<DamageElement?, MinMaxFloat> value) => RightHandWeaponDamage = value;

    public void SetLeftHandDamages(Dictionary<DamageElement, MinMaxFloat> value) => LeftHandDamages = value;

    public void SetLeftHandWeaponDamage(KeyValuePair<DamageElement?, MinMaxFloat> value) => LeftHandWeaponDamage = value;

    public void SetIncreaseDamages(Dictionary<DamageElement, MinMaxFloat> value) => IncreaseDamages = value;

    public void SetIncreaseDamagesRate(Dictionary<DamageElement, MinMaxFloat> value) => IncreaseDamagesRate = value;

    public void SetSkills(Dictionary<BaseSkill, int> value) => Skills = value;

    public void SetEquipmentSets(Dictionary<EquipmentSet, int> value) => EquipmentSets = value;
}
