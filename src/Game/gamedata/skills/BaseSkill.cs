namespace Torvane;

/// <summary>What a skill is. What a character has learnt, and what cools down, stands in the character's record.</summary>
public abstract partial class BaseSkill : BaseGameData, ICustomAimController
{
    public StatusEffectApplying[] applyStatusEffect = [];
    public int maxLevel = 1;
    public float battlePointScore;

    /// <summary>How many hits share the attacker's damage increases.</summary>
    public int Hit = 1;

    public bool cannotReset;

    /// <summary>May be put on a hotkey.</summary>
    public bool canEquip = true;

    /// <summary>Rises by use, not by hand.</summary>
    public bool lockUpgrade;

    public int skillCategory;
    public SpecialAbility[] specialAbilities = [];

    // Its use
    public float moveSpeedRateWhileUsingSkill;
    public MovementRestriction movementRestrictionWhileUsingSkill;
    public ActionRestriction useSkillRestriction;
    public IncrementalInt consumeHp;
    public IncrementalInt consumeMp;
    public IncrementalInt consumeStamina;
    public IncrementalFloat consumeHpRate;
    public IncrementalFloat consumeMpRate;
    public IncrementalFloat consumeStaminaRate;
    public IncrementalFloat coolDownDuration;
    public GameEffect[] skillCastEffects = [];
    public IncrementalFloat castDuration;
    public bool canBeInterruptedWhileCasting;
    public bool canUseInSafeZone;
    public GameEffect[] skillActivateEffects = [];
    public GameEffect[] damageHitEffects = [];

    /// <summary>What its user has if it comes to nothing: a blow that meets nobody, or whatever somebody has ended before.</summary>
    public StatusEffect? offBalance;

    /// <summary>Ready again at once when it has found an opening.</summary>
    public bool isForOpenings;

    /// <summary>So many seconds a monster that it has hit goes for its user, whoever else hurts it.</summary>
    public float holdsFor;

    // What each level takes; the list is made from the first where it isn't authored.
    public SkillRequirement requirement = new();
    public List<SkillRequirementEntry> requirementEachLevels = [];

    // What its user needs
    public bool requireShield;
    public WeaponType[] availableWeapons = [];
    public ArmorType[] availableArmors = [];
    public VehicleType[] availableVehicles = [];

    /// <summary>One use takes the first of these that the user has enough of.</summary>
    public ItemAmount[] requireItems = [];

    public RequireAmmoType requireAmmoType;
    public int requireAmmoAmount;
    public AmmoTypeAmount[] requireAmmos = [];

    public PlayableCharacterModelSettingsData playableCharacterModelSettings = new();

    public abstract SkillType SkillType { get; }

    public virtual string TypeTitle => SkillType switch
    {
        SkillType.Active => LanguageManager.GetText(nameof(UISkillTypeKeys.UI_SKILL_TYPE_ACTIVE)),
        SkillType.Passive => LanguageManager.GetText(nameof(UISkillTypeKeys.UI_SKILL_TYPE_PASSIVE)),
        SkillType.CraftItem => LanguageManager.GetText(nameof(UISkillTypeKeys.UI_SKILL_TYPE_CRAFT_ITEM)),
        _ => LanguageManager.GetUnknowTitle(),
    };

    public virtual bool IsAttack => false;

    /// <summary>Attacks, and curses.</summary>
    public virtual bool IsForEnemies => IsAttack;

    /// <summary>Whoever it hits breaks off what he is about to do.</summary>
    public bool Stuns => Array.Exists(applyStatusEffect, effect => effect.statusEffect?.buff.ailment is AilmentPresets.Stun or AilmentPresets.Freeze);

    /// <summary>Whoever it hits stays where he is.</summary>
    public bool Pins => IsAttack && Debuff.disallowMove;

    /// <summary>It can end a blow that one sees coming, and is no such blow itself.</summary>
    public bool StopsFoes => this is not HeavyBlow && (Stuns || Pins);

    /// <summary>
    /// Whether he would break off the blow or the call that he is about to land: by a stun, or by an arrow in the foot that he needs for it.
    /// After the first of several he would just go on.
    /// </summary>
    public bool CanEnd(BaseCharacterEntity user) =>
        user.Intent is HeavyBlow blow ? blow.next is null && (Stuns || Pins && blow.NeedsFeet(user)) : Stuns && user.Intent is { offBalance: not null };

    /// <summary>What it does to its target begins as soon as it's used. So nobody may read that it missed.</summary>
    public virtual bool TakesAtOnce => false;

    /// <summary>Whoever hides behind a shield is open after it. What falls on a place is aimed at nobody.</summary>
    public bool BreaksCover => IsAttack && this is not BaseAreaAttackSkill;

    /// <summary>It hits all who stand there.</summary>
    public virtual bool IsForSeveral => false;

    /// <summary>It shoots, or throws something that is used up.</summary>
    public bool NeedsAmmo => requireAmmoType != RequireAmmoType.None;

    public virtual bool IsBuff => false;

    public virtual bool IsDebuff => false;

    public virtual bool RequiredTarget => false;

    /// <summary>In metres a second, if it moves him by itself.</summary>
    public virtual float SpeedOfUser => 0;

    public virtual HarvestType HarvestType => HarvestType.None;

    public virtual IncrementalMinMaxFloat HarvestDamageAmount => default;

    public virtual Buff Buff => Buff.Empty;

    public virtual Buff Debuff => Buff.Empty;

    public virtual SkillSummon Summon => SkillSummon.Empty;

    public virtual SkillMount Mount => SkillMount.Empty;

    public virtual ItemCraft ItemCraft => ItemCraft.Empty;

    public bool IsActive => SkillType == SkillType.Active;

    public bool IsPassive => SkillType == SkillType.Passive;

    public bool IsCraftItem => SkillType == SkillType.CraftItem;

    public SpecialAbility[] SpecialAbilities => specialAbilities;

    public bool LockUpgrade => lockUpgrade;

    public int SkillCategory => skillCategory;

    public GameEffect[] SkillCastEffects => skillCastEffects;

    public GameEffect[] SkillActivateEffects => skillActivateEffects;

    public GameEffect[] DamageHitEffects => damageHitEffects;

    public PlayableCharacterModelSettingsData PlayableCharacterModelSettings => playableCharacterModelSettings;

    public virtual bool HasCustomAimControls() => false;

    public virtual AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) => default;

    public virtual void FinishAimControls(bool isCancel) { }

    public virtual bool IsChanneledAbility() => false;

    public int GetConsumeHp(int level) => consumeHp.GetAmount(level);

    public int GetConsumeMp(int level) => consumeMp.GetAmount(level);

    public int GetConsumeStamina(int level) => consumeStamina.GetAmount(level);

    public float GetConsumeHpRate(int level) => consumeHpRate.GetAmount(level);

    public float GetConsumeMpRate(int level) => consumeMpRate.GetAmount(level);

    public float GetConsumeStaminaRate(int level) => consumeStaminaRate.GetAmount(level);

    public float GetCastDuration(int level) => castDuration.GetAmount(level);

    public float GetCoolDownDuration(int level) => Math.Max(0, coolDownDuration.GetAmount(level));
}
