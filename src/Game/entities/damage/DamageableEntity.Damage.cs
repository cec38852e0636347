/*
 * Takes a hit from the server's decision to what the players see. ApplyDamage raises the event for
 * the coming hit, lets the subclass work out the kind and amount of damage, and passes both
 * results to ReceivedDamage. That step reduces the cause of the hit to a source type and an id,
 * sends them to all devices, and raises the second event. On arrival, AllAppendCombatText raises
 * the outcome event and, on clients, shows the number, the animation and the effects, unless the
 * blow was already shown ahead.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A hit goes through three steps: it is announced, applied, and answered.</summary>
public abstract partial class DamageableEntity
{
    /// <summary>
    /// Sent unreliably, so a lost call costs its number, effects and outcome event. The hit points
    /// don't depend on it, as they travel in a SyncField.
    /// </summary>
    private static readonly RemoteCall<DamageableEntity, CombatAmountType, HitEffectsSourceType, int, int> allAppendCombatText = new(
        CallTarget.All,
        (entity, type, source, sourceDataId, amount) => entity.AllAppendCombatText(type, source, sourceDataId, amount)
    )
    {
        Delivery = Delivery.Unreliable,
    };

    /// <summary>
    /// Immunity is asked first and outweighs the rest. An instigator without an id can't be checked
    /// for safe area or alliance, so his damage is logged as an error and let through.
    /// </summary>
    public virtual bool CanReceiveDamageFrom(EntityInfo instigator)
    {
        if (IsImmune)
            return false;
        if (string.IsNullOrEmpty(instigator.Id))
        {
            Log.Error($"cant receive Damage {instigator.Id} is null");
            return true;
        }
        return !instigator.IsInSafeArea && !IsAlly(instigator);
    }

    public virtual void ReceivingDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel
    )
    {
        // The result is ignored on purpose: the event is raised even if no entity is found for the
        // instigator, so listeners must expect a null attacker.
        instigator.TryGetEntity(out BaseGameEntity? attacker);
        onReceiveDamage?.Invoke(position, fromPosition, attacker, damageAmounts, weapon, skill, skillLevel);
    }

    /// <summary>
    /// Subclasses do the actual subtraction here. Both out values are shown to players and given to
    /// listeners, so they have to describe what really happened.
    /// </summary>
    protected abstract void ApplyReceiveDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed,
        out CombatAmountType combatAmountType,
        out int totalDamage
    );

    public virtual void ReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        // Only a source type and an id go over the network; each client looks up the effects in
        // its own game data.
        var (source, sourceDataId) = FindHitEffects(damageAmounts, combatAmountType, skill, isDamageOverTime);
        CallAllAppendCombatText(combatAmountType, source, sourceDataId, totalDamage);
        instigator.TryGetEntity(out BaseGameEntity? attacker);
        onReceivedDamage?.Invoke(
            position,
            fromPosition,
            attacker,
            combatAmountType,
            totalDamage,
            weapon,
            skill,
            skillLevel,
            buff,
            isDamageOverTime
        );
    }

    /// <summary>Runs all three steps without asking whether the damage may be taken.</summary>
    public void ApplyDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        int randomSeed
    )
    {
        ReceivingDamage(position, fromPosition, instigator, damageAmounts, weapon, skill, skillLevel);
        ApplyReceiveDamage(
            position,
            fromPosition,
            instigator,
            damageAmounts,
            weapon,
            skill,
            skillLevel,
            randomSeed,
            out var combatAmountType,
            out var totalDamage
        );
        // The buff is null because this path is for direct hits.
        ReceivedDamage(
            position,
            fromPosition,
            instigator,
            damageAmounts,
            combatAmountType,
            totalDamage,
            weapon,
            skill,
            skillLevel,
            null
        );
    }

    public void CallAllAppendCombatText(
        CombatAmountType combatAmountType,
        HitEffectsSourceType hitEffectsSourceType,
        int hitEffectsSourceDataId,
        int amount
    ) => allAppendCombatText.Send(this, combatAmountType, hitEffectsSourceType, hitEffectsSourceDataId, amount);

    protected void AllAppendCombatText(
        CombatAmountType combatAmountType,
        HitEffectsSourceType hitEffectsSourceType,
        int hitEffectsSourceDataId,
        int amount
    )
    {
        // Other kinds of amount, such as healing, have no outcome event here.
        var outcome = combatAmountType switch
        {
            CombatAmountType.Miss => onDamageMissed,
            CombatAmountType.NormalDamage => onNormalDamageHit,
            CombatAmountType.CriticalDamage => onCriticalDamageHit,
            CombatAmountType.BlockedDamage => onBlockedDamageHit,
            _ => null,
        };
        outcome?.Invoke();
        // The outcome events above are raised on a server without a client, too; everything below
        // is only for the eyes.
        if (!IsClient)
            return;
        // Becomes null for a blow without a skill, so that an earlier skill isn't taken for the
        // cause of this one.
        latestSkill = hitEffectsSourceType == HitEffectsSourceType.Skill ? GameInstance.Skills.GetValueOrDefault(hitEffectsSourceDataId) : null;
        ClientGenericActions.CombatText(this, combatAmountType, amount);
        var isMiss = combatAmountType == CombatAmountType.Miss;
        if (!isMiss && combatAmountType is not (CombatAmountType.NormalDamage or CombatAmountType.CriticalDamage or CombatAmountType.BlockedDamage))
            return;
        // IsShownAlready uses up one blow shown ahead, so it has to be asked before the returns
        // below. A miss answers such a blow as well. Damage over time has the source None and
        // doesn't ask, so it can't use up the answer meant for a real strike.
        var isSeen = (isMiss || hitEffectsSourceType != HitEffectsSourceType.None) && IsShownAlready();
        if (isMiss || !Model.Exists())
            return;
        // A block is shown even if the blow was shown ahead, since the prediction took it for
        // normal damage. If Block returns false, the hit is shown like any other.
        if (combatAmountType == CombatAmountType.BlockedDamage && Block())
            latestArrow.Break();
        else if (!isSeen)
            ShowBlow(hitEffectsSourceType, hitEffectsSourceDataId, combatAmountType == CombatAmountType.CriticalDamage, null);
    }

    private void ShowBlow(HitEffectsSourceType source, int sourceDataId, bool isCritical, BaseCharacterEntity? striker)
    {
        Model!.StruckAt = null;
        // Damage over time arrives as None: it gets the default effects, but no hit animation, no
        // recoil and no arrow.
        if (source != HitEffectsSourceType.None)
        {
            PlayHitAnimation();
            GiveWay(source == HitEffectsSourceType.Skill || isCritical, striker);
            latestArrow.StickIn(Model);
        }
        Model.InstantiateEffect(FindHitEffects(source, sourceDataId));
    }

    /// <summary>Shows where the blow came from, and how hard it was.</summary>
    /// <param name="striker">Null if nobody has told.</param>
    protected virtual void GiveWay(bool isHeavy, BaseCharacterEntity? striker) { }

    /// <summary>Shows how a shield stops the blow, if there is one. Else it looks like any other.</summary>
    protected virtual bool Block() => false;

    /// <summary>
    /// Picks what the effects of a hit are named after. A skill goes before any element. Otherwise
    /// the first element that isn't the default and has effects of its own wins: default plus fire
    /// with effects gives the id of fire.
    /// </summary>
    private static (HitEffectsSourceType Source, int DataId) FindHitEffects(
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        BaseSkill? skill,
        bool isDamageOverTime
    )
    {
        if (combatAmountType == CombatAmountType.Miss || isDamageOverTime)
            return (HitEffectsSourceType.None, 0);
        if (skill.Exists())
            return (HitEffectsSourceType.Skill, skill.DataId);
        foreach (var element in damageAmounts?.Keys ?? Enumerable.Empty<DamageElement>())
        {
            if (element != GameInstance.Singleton.DefaultDamageElement && element.DamageHitEffects.Length > 0)
                return (HitEffectsSourceType.DamageElement, element.DataId);
        }
        // No element stands out, so the id is 0. A receiver that finds no element under it takes
        // the default effects.
        return (HitEffectsSourceType.DamageElement, 0);
    }

    private static GameEffect[] FindHitEffects(HitEffectsSourceType source, int dataId)
    {
        GameEffect[]? effects = null;
        if (source == HitEffectsSourceType.Skill && GameInstance.Skills.TryGetValue(dataId, out var skill))
            effects = skill.DamageHitEffects;
        else if (source == HitEffectsSourceType.DamageElement && GameInstance.DamageElements.TryGetValue(dataId, out var element))
            effects = element.DamageHitEffects;
        // An unknown id and an empty effect list both end in the default effects.
        return effects is { Length: > 0 } ? effects : GameInstance.Singleton.defaultDamageHitEffects;
    }
}
