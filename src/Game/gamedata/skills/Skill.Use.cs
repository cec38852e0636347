/*
 * Checks whether a skill can be used and carries it out. CanUse tests the target against the buff
 * type before it asks the base class. ApplySkillImplement branches on the skill type: an active
 * skill buffs, summons, mounts and applies status effects on the server and launches its attack, a
 * crafting skill crafts on the server, and a passive one does nothing here. The target is looked
 * up by its id again at each step that needs it, so one that has died since the check counts as
 * none.
 */
namespace Torvane;

public partial class Skill
{
    public override bool CanUse(
        BaseCharacterEntity? character, int level, bool isLeftHand, uint targetObjectId, out UITextKeys gameMessage, bool isItem = false)
    {
        var target = FindTarget(character, targetObjectId);
        // BuffToEnemy needs a living foe, and BuffToTarget needs a target unless it may fall on
        // the user. The character can't be null where IsEnemy is asked, because FindTarget finds
        // no target for a null one.
        var isMissing = skillBuffType switch
        {
            SkillBuffType.BuffToEnemy => target is null || !target.IsEnemy(character!.GetInfo()),
            SkillBuffType.BuffToTarget => target is null && !buffToUserIfNoTarget,
            _ => false,
        };
        if (isMissing)
        {
            gameMessage = UITextKeys.UI_ERROR_NO_SKILL_TARGET;
            return false;
        }
        if (base.CanUse(character, level, isLeftHand, targetObjectId, out gameMessage, isItem))
            return true;
        // A missing target is forgiven if the buff may go to the user instead. Any other refusal
        // by the base class stands.
        if (gameMessage != UITextKeys.UI_ERROR_NO_SKILL_TARGET || !buffToUserIfNoTarget)
            return false;
        gameMessage = UITextKeys.NONE;
        return true;
    }

    protected override void ApplySkillImplement(
        BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, CharacterItem weapon, int simulateSeed, byte triggerIndex, byte spreadIndex,
        Dictionary<DamageElement, MinMaxFloat> damageAmounts, uint targetObjectId, AimPosition aimPosition,
        DamageOriginPreparedDelegate? onDamageOriginPrepared, DamageHitDelegate? onDamageHit)
    {
        switch (skillType)
        {
            case SkillType.Active:
                // These steps change the state of the game, so they belong to the server, and the
                // user may have died since the cast began. The launch below isn't limited to the
                // server.
                if (skillUser.IsServer && !skillUser.IsDead() && skillLevel > 0)
                {
                    ApplySkillBuff(skillUser, skillLevel, weapon, targetObjectId);
                    ApplySkillSummon(skillUser, skillLevel);
                    ApplySkillMount(skillUser, skillLevel);
                    applyStatusEffect.ApplyStatusEffect(skillLevel, skillUser.GetInfo(), null, FindAffected(skillUser, skillLevel, isLeftHand, targetObjectId));
                }
                // False for a skill without an attack type, so a pure buff launches nothing.
                if (TryGetDamageInfo(skillUser, isLeftHand, out var info))
                {
                    info.LaunchDamageEntity(
                        skillUser, isLeftHand, weapon, simulateSeed, triggerIndex, spreadIndex, Vector3.Zero, damageAmounts, this, skillLevel,
                        aimPosition, onDamageOriginPrepared, onDamageHit);
                }
                break;
            // On clients, and for characters who aren't players, the condition fails and nothing
            // happens. A player who can't craft gets the reason as a message.
            case SkillType.CraftItem when skillUser.IsServer && skillUser is BasePlayerCharacterEntity player:
                if (itemCraft.CanCraft(player, out var gameMessage))
                    itemCraft.CraftItem(player);
                else
                    GameInstance.ServerGameMessageHandlers?.SendGameMessage(player.ConnectionId, gameMessage);
                break;
        }
    }

    /// <summary>
    /// Picks one receiver in the switch and applies the buff after it. The nearby types serve
    /// several receivers and so return early, as do the cases where nobody should get it.
    /// </summary>
    private void ApplySkillBuff(BaseCharacterEntity skillUser, int skillLevel, CharacterItem weapon, uint targetObjectId)
    {
        var applier = skillUser.GetInfo();
        var target = FindTarget(skillUser, targetObjectId);
        switch (skillBuffType)
        {
            case SkillBuffType.BuffToNearbyAllies or SkillBuffType.BuffToNearbyCharacters:
                var isForNeutral = skillBuffType == SkillBuffType.BuffToNearbyCharacters;
                var game = GameInstance.Singleton;
                // Each shift turns a layer number into its bit, and the bits together let the
                // search see all three layers: layers 3 and 5, for example, would give 8 | 32 =
                // 40.
                var mask = 1 << game.playerLayer | 1 << game.playingLayer | 1 << game.monsterLayer;
                foreach (var near in skillUser.FindAliveEntities<BaseCharacterEntity>(buffDistance.GetAmount(skillLevel), true, false, isForNeutral, mask))
                    near.ApplyBuff(DataId, BuffType.SkillBuff, skillLevel, applier, weapon);
                return;
            case SkillBuffType.Toggle:
                // Using the skill again while its buff runs takes the buff off. Otherwise the user
                // gets it, whatever target was selected.
                var index = skillUser.IndexOfBuff(BuffType.SkillBuff, DataId);
                if (index >= 0)
                    skillUser.Buffs.RemoveAt(index);
                else
                    target = skillUser;
                if (index >= 0)
                    return;
                break;
            case SkillBuffType.BuffToUser:
                target = skillUser;
                break;
            case SkillBuffType.BuffToTarget:
                // If the fallback is off, a missing target stays null and the call after the
                // switch does nothing.
                target ??= buffToUserIfNoTarget ? skillUser : null;
                break;
            case SkillBuffType.BuffToAlly:
                // A target that's gone or no ally sends the buff to the user, regardless of
                // buffToUserIfNoTarget.
                target = target?.IsAlly(applier) == true ? target : skillUser;
                break;
            // This catches only a foe that's gone or can't be hurt by the user. One that can be
            // hurt matches no case, leaves the switch and gets the buff below.
            case SkillBuffType.BuffToEnemy when target?.CanReceiveDamageFrom(applier) != true:
            case SkillBuffType.None:
                return;
        }
        target?.ApplyBuff(DataId, BuffType.SkillBuff, skillLevel, applier, weapon);
    }

    /// <summary>
    /// Adds the new summons first and trims afterwards, so the list may exceed the maximum for a
    /// moment. With a maximum of 3, two standing and two new ones make 4, so one has to go.
    /// </summary>
    private void ApplySkillSummon(BaseCharacterEntity skillUser, int skillLevel)
    {
        var amount = summon.AmountEachTime.GetAmount(skillLevel);
        for (var i = 0; i < amount; i++)
        {
            var summoned = CharacterSummon.Create(SummonType.Skill, DataId);
            summoned.Summon(skillUser, summon.Level.GetAmount(skillLevel), summon.Duration.GetAmount(skillLevel));
            skillUser.Summons.Add(summoned);
        }
        if (amount < 1)
            return;
        // The oldest have to go.
        for (var tooMany = skillUser.Summons.Count(entry => entry.dataId == DataId) - summon.MaxStack.GetAmount(skillLevel); tooMany > 0; tooMany--)
        {
            // The count above goes by the data id alone, this search by the summon type too. If it
            // finds nothing, the loop must end, or RemoveAt would get a negative index.
            var index = skillUser.IndexOfSummon(SummonType.Skill, DataId);
            if (index < 0)
                return;
            // Fetched before the removal, because afterwards the index no longer points to this
            // entry.
            var oldest = skillUser.Summons[index];
            skillUser.Summons.RemoveAt(index);
            oldest.UnSummon(skillUser);
        }
    }

    private void ApplySkillMount(BaseCharacterEntity skillUser, int skillLevel)
    {
        if (skillUser.IsServer && !skillUser.IsDead() && skillLevel > 0)
            skillUser.Mount(mount.MountEntity);
    }

    // An attack can't do to anybody what a hit couldn't. As with hits, both may have run since.
    private BaseCharacterEntity? FindAffected(BaseCharacterEntity skillUser, int skillLevel, bool isLeftHand, uint targetObjectId)
    {
        var target = FindTarget(skillUser, targetObjectId);
        // Without an attack there's no hit to compare with, so a living target is taken at any
        // distance.
        if (target is null || !IsAttack)
            return target;
        // The slack allows for movement during the cast: a cast distance of 8 gives 8 * 1.25 + 4 =
        // 14.
        var reach = GetCastDistance(skillUser, skillLevel, isLeftHand) * 1.25f + 4;
        return target.CanReceiveDamageFrom(skillUser.GetInfo()) && skillUser.IsGameEntityInDistance(target, reach, true) ? target : null;
    }

    /// <summary>
    /// Gives null for a user who doesn't exist, an id without a spawned character and a dead target
    /// alike, so callers need only one check.
    /// </summary>
    private static BaseCharacterEntity? FindTarget(BaseCharacterEntity? skillUser, uint objectId) =>
        skillUser.Exists() && skillUser.CurrentGameManager.Assets.TryGetSpawnedObject<BaseCharacterEntity>(objectId, out var target) && !target.IsDead()
            ? target
            : null;
}
