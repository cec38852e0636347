/*
 * Decides whether a character can use the skill now, and carries the use out. CanUse tests the
 * level, a player's own conditions, the strength it costs, the cool-down and the target, and takes
 * nothing. ApplySkill doesn't call it: for a player on the server it takes items and ammo and adds
 * the ammo's damage, then it hands over to ApplySkillImplement, which derived skills supply.
 */
namespace Torvane;

public abstract partial class BaseSkill
{
    /// <summary>
    /// The share of the maximum is cut to a whole number before the flat part is added: a rate of
    /// 0.05 on 250 HP and a flat 10 make 12 + 10 = 22. Without caches only the flat part is left.
    /// </summary>
    public int GetTotalConsumeHp(int level, ICharacterData character) =>
        (int)(GetConsumeHpRate(level) * (character.GetCaches()?.MaxHp ?? 0)) + GetConsumeHp(level);

    public int GetTotalConsumeMp(int level, ICharacterData character) =>
        (int)(GetConsumeMpRate(level) * (character.GetCaches()?.MaxMp ?? 0)) + GetConsumeMp(level);

    public int GetTotalConsumeStamina(int level, ICharacterData character) =>
        (int)(GetConsumeStaminaRate(level) * (character.GetCaches()?.MaxStamina ?? 0)) + GetConsumeStamina(level);

    public abstract float GetCastDistance(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand);

    public virtual float GetCastFov(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) => 360;

    /// <param name="isItem">An item casts the skill, so that it needn't be known and doesn't cool down.</param>
    public virtual bool CanUse(
        BaseCharacterEntity? character, int level, bool isLeftHand, uint targetObjectId, out UITextKeys gameMessage, bool isItem = false)
    {
        gameMessage = UITextKeys.NONE;
        if (!character.Exists())
            return false;
        if (level < 1)
            return Refuse(UITextKeys.UI_ERROR_SKILL_LEVEL_IS_ZERO, out gameMessage);
        // Only players must have learnt the skill and have the gear, items and ammo for it; other
        // characters go straight on to the costs.
        if (character is BasePlayerCharacterEntity player && !IsPlayerReady(player, isLeftHand, isItem, out gameMessage))
            return false;
        if (!HasStrengthFor(character, level, out gameMessage))
            return false;
        if (!isItem && character.IndexOfSkillUsage(SkillUsageType.Skill, DataId) >= 0)
            return Refuse(UITextKeys.UI_ERROR_SKILL_IS_COOLING_DOWN, out gameMessage);
        if (!RequiredTarget)
            return true;
        // A dead target is refused only by skills for enemies, because && binds tighter than ||;
        // other skills accept it.
        if (!character.CurrentGameManager.Assets.TryGetSpawnedObject<BaseCharacterEntity>(targetObjectId, out var target) || IsForEnemies && target.IsDead())
            return Refuse(UITextKeys.UI_ERROR_NO_SKILL_TARGET, out gameMessage);
        return character.IsGameEntityInDistance(target, GetCastDistance(character, level, isLeftHand), true)
            || Refuse(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR, out gameMessage);
    }

    /// <summary>Whether he could use it now, if there is somebody to use it on.</summary>
    public bool IsReadyFor(BaseCharacterEntity character, int level) =>
        character.IndexOfSkillUsage(SkillUsageType.Skill, DataId) < 0 && HasStrengthFor(character, level, out _);

    /// <summary>
    /// Having exactly the cost is enough. Stamina also counts what FindStaminaBack returns for this
    /// skill: 20 left and 10 back cover a cost of 30.
    /// </summary>
    public bool HasStrengthFor(BaseCharacterEntity character, int level, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        if (character.CurrentHp < GetTotalConsumeHp(level, character))
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_HP, out gameMessage);
        if (character.CurrentMp < GetTotalConsumeMp(level, character))
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_MP, out gameMessage);
        return character.CurrentStamina + character.FindStaminaBack(this) >= GetTotalConsumeStamina(level, character)
            || Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_STAMINA, out gameMessage);
    }

    /// <summary>Takes what the use costs, on the server, and does what the skill does.</summary>
    public void ApplySkill(
        BaseCharacterEntity? skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        if (!skillUser.Exists())
            return;
        // Clients, and characters that aren't players, skip the payment and go on with
        // damageAmounts as given.
        if (skillUser.IsServer && skillUser is BasePlayerCharacterEntity player)
        {
            // Nothing is taken unless everything can be.
            if (!HasEnoughItems(player, out _, out _) || !HasEnoughAmmos(player, isLeftHand, out _, out _))
                return;
            // Items go first, so ammo isn't touched if they can't be taken. Either failure ends
            // the use before the skill does anything.
            if (!DecreaseItems(player) || !DecreaseAmmos(player, isLeftHand, out var increaseDamageAmounts))
                return;
            // If the manager accepts the increase for this user and seed, its result replaces
            // damageAmounts. If it doesn't, or there is no manager, the increase is combined into
            // a copy, so the caller's dictionary stays as it was.
            if (HitRegistrationManager?.IncreasePreparedDamageAmounts(skillUser, simulateSeed, increaseDamageAmounts, out var prepared) == true)
                damageAmounts = prepared!;
            else if (increaseDamageAmounts is not null)
                damageAmounts = GameDataHelpers.CombineDamages(new Dictionary<DamageElement, MinMaxFloat>(damageAmounts), increaseDamageAmounts);
        }
        ApplySkillImplement(
            skillUser, skillLevel, isLeftHand, weapon, simulateSeed, triggerIndex, 0, damageAmounts, targetObjectId, aimPosition,
            onDamageOriginPrepared, onDamageHit);
    }

    /// <summary>How fast it is carried out, where its user's speed isn't all that counts.</summary>
    public virtual float LimitPace(float pace, float[]? triggers) => pace;

    /// <summary>On every device, when the user begins. It takes effect after these seconds.</summary>
    public virtual void WindUp(BaseCharacterEntity skillUser, int skillLevel, uint targetObjectId, AimPosition aimPosition, float seconds) { }

    /// <summary>
    /// Null while there is no network manager, so whoever reads it has to test for that.
    /// </summary>
    protected static IHitRegistrationManager? HitRegistrationManager => BaseGameNetworkManager.Singleton?.HitRegistrationManager;

    /// <summary>
    /// When ApplySkill calls this, the user exists, spreadIndex is 0 and, for a player on the
    /// server, items and ammo are already paid.
    /// </summary>
    protected abstract void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit);

    private bool IsPlayerReady(BasePlayerCharacterEntity player, bool isLeftHand, bool isItem, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // An item spares the player only this test; gear, items and ammo are still asked for.
        if (!isItem && !IsAvailable(player))
            return Refuse(UITextKeys.UI_ERROR_SKILL_IS_NOT_LEARNED, out gameMessage);
        // The chosen check writes its own reason. Passive skills, and other types without an arm,
        // end in false with the message still NONE.
        var isReady = SkillType switch
        {
            SkillType.Active => IsEquippedFor(player, out gameMessage),
            SkillType.CraftItem => ItemCraft.CanCraft(player, out gameMessage),
            _ => false,
        };
        if (!isReady)
            return false;
        if (!HasEnoughItems(player, out _, out _))
            return Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS, out gameMessage);
        return HasEnoughAmmos(player, isLeftHand, out _, out _) || Refuse(UITextKeys.UI_ERROR_NO_AMMO, out gameMessage);
    }
}
