/*
 * Declares calls on skills, attributes, player classes and maps, so that other code can be
 * compiled against them. The classes are partial, so these members join the rest of their types.
 * The bodies throw NotImplementedException, except that of OnAttack, which returns false.
 */
namespace Torvane;

// What others ask of the definitions, until the bodies can be compiled.

public abstract partial class BaseSkill
{
    /// <summary>
    /// Virtual, so a skill's own override runs in place of this body. Such an override can't call
    /// the base method, which throws before gameMessage is set.
    /// </summary>
    public virtual bool CanUse(
        BaseCharacterEntity? character, int level, bool isLeftHand, uint targetObjectId, out UITextKeys gameMessage, bool isItem = false) =>
        throw new NotImplementedException();

    public virtual bool CanLevelUp(
        IPlayerCharacterData? character, int level, out UITextKeys gameMessage, bool checkSkillPoint = true, bool checkGold = true) =>
        throw new NotImplementedException();

    /// <summary>
    /// Not virtual, so a derived skill can't override it; the same holds for GetAttackDamages and
    /// ApplySkill.
    /// </summary>
    public float GetRequireCharacterSkillPoint(int level) => throw new NotImplementedException();
}

public partial class Attribute
{
    public bool CanIncreaseAmount(IPlayerCharacterData? character, int amount, out UITextKeys gameMessage, bool checkStatPoint = true) =>
        throw new NotImplementedException();
}

public partial class PlayerCharacter
{
    /// <summary>
    /// The map may be null while position and rotation may not, so callers have to check the map.
    /// </summary>
    public void GetStartMapAndTransform(
        IPlayerCharacterData playerCharacterData, out BaseMapInfo? map, out Vector3 position, out Vector3 rotation) =>
        throw new NotImplementedException();
}

public abstract partial class BaseMapInfo
{
    public bool IsAlly(DamageableEntity? entity, EntityInfo targetEntityInfo) => throw new NotImplementedException();

    public bool IsEnemy(DamageableEntity? entity, EntityInfo targetEntityInfo) => throw new NotImplementedException();
}

public abstract partial class BaseSkill
{
    /// <summary>
    /// The one body here that returns, so a skill without an override answers false and an override
    /// may call the base.
    /// </summary>
    public virtual bool OnAttack(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, AimPosition aimPosition) => false;

    public Dictionary<DamageElement, MinMaxFloat> GetAttackDamages(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand) =>
        throw new NotImplementedException();

    /// <summary>
    /// An override has to set damageInfo even when it returns false, as the out parameter demands.
    /// </summary>
    public virtual bool TryGetDamageInfo(BaseCharacterEntity skillUser, bool isLeftHand, out DamageInfo damageInfo) =>
        throw new NotImplementedException();

    public void ApplySkill(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit) => throw new NotImplementedException();
}
