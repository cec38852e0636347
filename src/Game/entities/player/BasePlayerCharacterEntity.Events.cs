/*
 * Settles what a player's death brings in battle royale and castle wars, and takes skill buffs
 * away when his entity is destroyed on a battle royale map. Each death method does nothing unless
 * its event's controller exists and the map is of its kind. In battle royale the dead player
 * leaves the match first, whoever killed him, and only then is a killer looked for and rewarded.
 */
namespace Torvane;

// What a death counts for in the timed events.
public abstract partial class BasePlayerCharacterEntity
{
    private const int GiftsForKill = 2;

    /// <summary>All that skills have given.</summary>
    public void RemoveBuff()
    {
        // From the end, because RemoveAt moves later entries down and a forward loop would skip
        // one.
        for (var i = buffs.Count - 1; i >= 0; i--)
        {
            if (buffs[i].type == BuffType.SkillBuff)
                buffs.RemoveAt(i);
        }
    }

    protected void KilledInBattleRoyale(EntityInfo lastAttacker)
    {
        if (BattleRoyaleController.Instance is not { } match || CurrentMapInfo is not BattleRoyaleMapInfo map)
            return;
        match.RemovePlayer(GetInfo());
        lastAttacker.TryGetEntity(out BaseCharacterEntity? attacker);
        // A creature's kill belongs to its summoner. If no other player is behind the death, there
        // is no kill, gift or message.
        if (attacker is BaseMonsterCharacterEntity creature)
            attacker = creature.Summoner;
        if (attacker is not BasePlayerCharacterEntity killer || !killer.Exists() || killer == this)
            return;
        match.AddKill(killer.GetInfo());
        for (var i = 0; i < GiftsForKill; i++)
        {
            if (map.GetRandomBuff() is { } skill)
                killer.ApplyBuff(skill.DataId, BuffType.SkillBuff, 1, killer.GetInfo(), null);
        }
        var message = MakeKillMessage(killer);
        GameInstance.ServerChatHandlers?.SystemDirectMessage(ConnectionId, message);
        match.SendSystemMessage(message);
    }

    protected void KilledInCastleWars(EntityInfo lastAttacker)
    {
        if (CastleWarsController.Instance is not { } war || CurrentMapInfo is not CastleWarsMapInfo map)
            return;
        war.AddScore(lastAttacker, map.PointPerPlayerKill);
        war.AddKill(lastAttacker);
        war.AddDead(this);
    }

    [DevExtMethods("OnDestroy")]
    protected void OnDestroy_BattleRoyale()
    {
        if (IsServer && CurrentMapInfo is BattleRoyaleMapInfo)
            RemoveBuff();
    }
}
