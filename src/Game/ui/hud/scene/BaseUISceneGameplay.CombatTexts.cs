using CombatTextQueue = System.Collections.Generic.Queue<(Torvane.CombatAmountType Type, int Amount, Torvane.UICombatText? Special)>;

namespace Torvane;

// Numbers over whoever is hit or healed. What a blow has done is read as it lands; all else over one comes one after the other.
public abstract partial class BaseUISceneGameplay
{
    private const float SecondsBetweenCombatTexts = 0.2f;

    public bool instantiateCombatTextToWorldTransform;
    public Transform? combatTextTransform;
    public Colour ownerDamageColor = new(1, 0, 0, 1);
    public UICombatText? uiCombatTextMiss;

    /// <summary>For a miss of whoever was on his feet: it's he who got away, not luck.</summary>
    public UICombatText? uiCombatTextGotAway;

    /// <summary>For a miss over the player and his friends: there it's a success.</summary>
    public UICombatText? uiCombatTextDodged;

    public UICombatText? uiCombatTextNormalDamage;
    public UICombatText? uiCombatTextCriticalDamage;
    public UICombatText? uiCombatTextBlockedDamage;

    /// <summary>For a skill that takes a shield down.</summary>
    public UICombatText? uiCombatTextBrokenCover;

    /// <summary>For a hit that does less than its own damage, because its victim has made himself small.</summary>
    public UICombatText? uiCombatTextDuckedDamage;

    /// <summary>For a hit that does more than its own damage, because something weakens its victim.</summary>
    public UICombatText? uiCombatTextOpenDamage;

    /// <summary>For an arrow of one's own, shot while walking.</summary>
    public UICombatText? uiCombatTextHastyDamage;

    /// <summary>For an arrow of one's own that was meant for somebody else.</summary>
    public UICombatText? uiCombatTextStrayDamage;

    public UICombatText? uiCombatTextTrueDamage;
    public UICombatText? uiCombatTextHpRecovery;
    public UICombatText? uiCombatTextMpRecovery;
    public UICombatText? uiCombatTextStaminaRecovery;
    public UICombatText? uiCombatTextFoodRecovery;
    public UICombatText? uiCombatTextWaterRecovery;
    public UICombatText? uiCombatTextHpDecrease;
    public UICombatText? uiCombatTextMpDecrease;
    public UICombatText? uiCombatTextStaminaDecrease;
    public UICombatText? uiCombatTextFoodDecrease;
    public UICombatText? uiCombatTextWaterDecrease;
    public UICombatText? uiCombatTextHpLeech;

    /// <summary>Of a foe that lives on the blows that it lands.</summary>
    public UICombatText? uiCombatTextTribute;

    public UICombatText? uiCombatTextMpLeech;
    public UICombatText? uiCombatTextStaminaLeech;

    private const float OfWhoeverDucks = 0.5f; // at least; several friends find a foe a little harder, too

    private readonly Dictionary<DamageableEntity, CombatTextQueue> _spawningCombatTexts = [];
    private readonly Dictionary<DamageableEntity, double> _spawningCombatTextTimes = [];

    public virtual void PrepareCombatText(DamageableEntity damageableEntity, CombatAmountType combatAmountType, int amount)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        if (damageableEntity is HarvestableEntity && amount == 0)
            return; // a blade that was meant for somebody else
        var distance = Vector3.Distance(player.EntityTransform.Position, damageableEntity.EntityTransform.Position);
        if (distance > GameInstance.Singleton.combatTextDistance)
            return;
        if (!_spawningCombatTexts.TryGetValue(damageableEntity, out var queue))
            _spawningCombatTexts.Add(damageableEntity, queue = new());
        // Anybody may ward off a little of a blow, but only a shield that is up is seen to stop it.
        if (combatAmountType == CombatAmountType.BlockedDamage && !HidesBehindShield(damageableEntity))
            combatAmountType = CombatAmountType.NormalDamage;
        var special = FindTextOfMiss(damageableEntity, combatAmountType)
            ?? FindTextOfArrow(player, damageableEntity, combatAmountType)
            ?? FindTextOfCover(damageableEntity, combatAmountType);
        if (!IsHit(combatAmountType) || amount == 0)
        {
            queue.Enqueue((combatAmountType, amount, special));
            return;
        }
        _spawningCombatTextTimes[damageableEntity] = Time.UnscaledNow;
        ShowCombatText(damageableEntity, combatAmountType, amount, special);
    }

    public void SpawnCombatText(Transform followingTransform, CombatAmountType combatAmountType, int amount, bool isOurs) =>
        SpawnCombatText(followingTransform, FindCombatText(combatAmountType), amount, isOurs && IsHit(combatAmountType));

    public void SpawnCombatText(Transform followingTransform, UICombatText? template, int amount, bool isOurs)
    {
        if (!template.Exists())
            return;
        UICombatText text;
        if (instantiateCombatTextToWorldTransform || combatTextTransform is null)
        {
            text = template.Copy();
            text.Transform.Position = followingTransform.Position;
        }
        else
        {
            text = template.Copy(combatTextTransform.GameObject);
            text.Transform.LocalScale = Vector3.One;
            text.GetOrAdd<UIFollowWorldObject>().TargetObject = followingTransform;
        }
        text.GameObject.SetActive(true);
        if (isOurs)
            text.textComponent?.color = ownerDamageColor;
        text.Amount = amount;
    }

    // The text stays where its anchor was last.
    private void ShowMissedShot(Vector3 place)
    {
        var anchor = new GameObject("MissedShot");
        anchor.Transform.Position = place;
        SpawnCombatText(anchor.Transform, CombatAmountType.Miss, 0, false);
        anchor.Destroy();
    }

    private void ReleaseCombatTexts()
    {
        var now = Time.UnscaledNow;
        foreach (var (entity, queue) in _spawningCombatTexts)
        {
            if (!entity.Exists())
            {
                _spawningCombatTexts.Remove(entity);
                _spawningCombatTextTimes.Remove(entity);
                continue;
            }
            if (queue.Count == 0)
                continue;
            if (!_spawningCombatTextTimes.TryGetValue(entity, out var last))
                _spawningCombatTextTimes.Add(entity, last = now);
            if (now - last < SecondsBetweenCombatTexts)
                continue;
            _spawningCombatTextTimes[entity] = now;
            var (type, amount, special) = queue.Dequeue();
            ShowCombatText(entity, type, amount, special);
        }
    }

    private void ShowCombatText(DamageableEntity entity, CombatAmountType type, int amount, UICombatText? special)
    {
        var isOurs = IsFriend(entity);
        if (type == CombatAmountType.BlockedDamage && entity.IsDead()) // a shield that doesn't save him has stopped nothing
            (type, special) = (CombatAmountType.NormalDamage, null);
        if (special.Exists())
            SpawnCombatText(entity.CombatTextTransform, special, amount, false);
        else if (!isOurs && type == CombatAmountType.NormalDamage && uiCombatTextOpenDamage.Exists() && IsOpen(entity))
            SpawnCombatText(entity.CombatTextTransform, uiCombatTextOpenDamage, amount, false);
        else
            SpawnCombatText(entity.CombatTextTransform, type, amount, isOurs);
    }

    /// <summary>The player himself too: their blood is told in one colour, that of foes in others.</summary>
    public static bool IsFriend(DamageableEntity entity) =>
        entity is BasePlayerCharacterEntity other
        && GameInstance.PlayingCharacterEntity is { } player
        && (other == player || !player.IsEnemy(other.GetInfo()));

    private UICombatText? FindTextOfMiss(DamageableEntity target, CombatAmountType type) =>
        type != CombatAmountType.Miss ? null
        : IsFriend(target) ? uiCombatTextDodged
        : target is BaseMonsterCharacterEntity beast
        && (beast.MovementState & MovementState.Forward) != 0
        && !Bowshot.IsUnexpected(beast) // who strolls about knows of no blow
            ? uiCombatTextGotAway : null;

    private UICombatText? FindTextOfCover(DamageableEntity target, CombatAmountType type) =>
        !target.TryGet<MonsterActivityComponent>(out var activity) ? null
        : type == CombatAmountType.BlockedDamage && activity.IsBehindCover && target.latestSkill is { BreaksCover: true } ? uiCombatTextBrokenCover
        : type == CombatAmountType.NormalDamage && FindResistance(target) > OfWhoeverDucks ? uiCombatTextDuckedDamage
        : type == CombatAmountType.HpLeech ? uiCombatTextTribute
        : null;

    private UICombatText? FindTextOfArrow(BasePlayerCharacterEntity player, DamageableEntity target, CombatAmountType type) =>
        target.latestArrow is not { IsFresh: true } arrow || arrow.Shooter.ObjectId != player.ObjectId ? null
        : arrow.IsStray && type is (CombatAmountType.NormalDamage or CombatAmountType.CriticalDamage) ? uiCombatTextStrayDamage
        : type == CombatAmountType.NormalDamage && Bowshot.IsInHaste(player, target, player.EquipWeapons.rightHand) ? uiCombatTextHastyDamage
        : null;

    private static bool HidesBehindShield(DamageableEntity entity) =>
        entity is BaseCharacterEntity { CachedData.Stats.blockRate: > 0 } character
        && (character.EquipWeapons.GetLeftHandShieldItem() is not null || character.CharacterModel is PlayableCharacterModel { holdsShield: true });

    private static bool IsOpen(DamageableEntity entity) => FindResistance(entity) < 0;

    private static float FindResistance(DamageableEntity entity) =>
        entity is BaseCharacterEntity character ? character.CachedData.Resistances.GetValueOrDefault(GameInstance.Singleton.DefaultDamageElement) : 0;

    private static bool IsHit(CombatAmountType type) =>
        type is CombatAmountType.Miss or CombatAmountType.NormalDamage or CombatAmountType.CriticalDamage or CombatAmountType.BlockedDamage
            or CombatAmountType.TrueDamage;

    private UICombatText? FindCombatText(CombatAmountType type) => type switch
    {
        CombatAmountType.Miss => uiCombatTextMiss,
        CombatAmountType.NormalDamage => uiCombatTextNormalDamage,
        CombatAmountType.CriticalDamage => uiCombatTextCriticalDamage,
        CombatAmountType.BlockedDamage => uiCombatTextBlockedDamage,
        CombatAmountType.TrueDamage => uiCombatTextTrueDamage,
        CombatAmountType.HpRecovery => uiCombatTextHpRecovery,
        CombatAmountType.MpRecovery => uiCombatTextMpRecovery,
        CombatAmountType.StaminaRecovery => uiCombatTextStaminaRecovery,
        CombatAmountType.FoodRecovery => uiCombatTextFoodRecovery,
        CombatAmountType.WaterRecovery => uiCombatTextWaterRecovery,
        CombatAmountType.HpDecrease => uiCombatTextHpDecrease,
        CombatAmountType.MpDecrease => uiCombatTextMpDecrease,
        CombatAmountType.StaminaDecrease => uiCombatTextStaminaDecrease,
        CombatAmountType.FoodDecrease => uiCombatTextFoodDecrease,
        CombatAmountType.WaterDecrease => uiCombatTextWaterDecrease,
        CombatAmountType.HpLeech => uiCombatTextHpLeech,
        CombatAmountType.MpLeech => uiCombatTextMpLeech,
        CombatAmountType.StaminaLeech => uiCombatTextStaminaLeech,
        _ => null,
    };
}
