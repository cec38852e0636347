/*
 * Takes characters into the match and out of it. RegisterPlayers enters newcomers in playerDict
 * and alivePlayerList; AreaUpdate then looks at everybody about once a second, hurts those outside
 * the safe area and removes the dead. RemovePlayer gives the reward for taking part, drops the id
 * and leaves the way home to ExpelFallen. An id that is in playerDict but not in alivePlayerList
 * belongs to somebody who is out, and he is expelled if he returns.
 */
namespace Torvane;

// Who comes into the match, and how he leaves it.
public partial class BattleRoyaleController
{
    private const float areaUpdateTime = 1;
    private const int MillisecondsToArrive = 3000;
    private const int SecondsToDieOutside = 10;

    // Whether they stand on safe ground isn't known yet.
    private readonly HashSet<string> arrivals = [];

    private float areaTimer;

    /// <summary>For somebody who has been killed.</summary>
    public void RemovePlayer(EntityInfo victim)
    {
        if (TryGetPlayer(victim.Id, out var player))
            RemovePlayer(player);
        else
            Forget(victim.Id);
    }

    public void RemovePlayer(BasePlayerCharacterEntity player)
    {
        player.RemoveBuff();
        // A death can be reported here and also be seen by AreaUpdate; the list makes sure that
        // the reward is given once.
        if (alivePlayerList.Contains(player.Id))
        {
            // Who was left at the end has it already.
            if (!IsEnd)
                GiveRewardToParticipatePlayers(player.Id);
            Forget(player.Id);
        }
        ExpelFallen(player);
    }

    private void Forget(string id)
    {
        // Clients hear of it only if the id was really on the list.
        if (alivePlayerList.Remove(id))
            Tell(BattleRoyaleMessage.UpdatePlayer);
    }

    private void RegisterPlayers()
    {
        foreach (var player in Players)
        {
            if (!playerDict.ContainsKey(player.Id))
                Register(player);
            else if (!alivePlayerList.Contains(player.Id))
                Expel(player);
        }
    }

    private void Register(BasePlayerCharacterEntity player)
    {
        playerDict.Add(player.Id, new() { ConnectId = player.ConnectionId, Id = player.Id, UserId = player.UserId, UserName = player.CharacterName });
        alivePlayerList.Add(player.Id);
        // Spares him the first area check, which might still see him where he stood before the
        // warp.
        arrivals.Add(player.Id);
        mapInfo.GetRespawnPoint(player, out var portalType, out var mapName, out var position, out var overrideRotation, out var rotation);
        Manager.WarpCharacter(portalType, player, mapName, position, overrideRotation, rotation);
        player.RemoveBuff();
        foreach (var skill in mapInfo.InitialBuffSkills)
            player.ApplyBuff(skill.DataId, BuffType.SkillBuff, 1, player.GetInfo(), null);
        // After the buffs, so that health is filled to the MaxHp they leave him with.
        player.CurrentHp = player.MaxHp;
        Greet(player).Forget();
    }

    private static async Task Greet(BasePlayerCharacterEntity player)
    {
        // Gives the warp time to finish; he may have left meanwhile, hence the check.
        await Wait.Milliseconds(MillisecondsToArrive);
        if (player.Exists())
            Manager.SendBattleRoyaleStatus(player.ConnectionId, BattleRoyaleMessage.CurrentData);
    }

    private void AreaUpdate()
    {
        areaTimer += Time.UnscaledDelta;
        if (areaTimer < areaUpdateTime)
            return;
        // Subtracts instead of setting zero, so that 1.05 seconds leave 0.05 for the next round
        // and the rhythm holds.
        areaTimer -= areaUpdateTime;
        // A copy, because expelling and removing may change who is here during the loop.
        BasePlayerCharacterEntity[] here = [.. Players];
        foreach (var player in here)
        {
            if (!alivePlayerList.Contains(player.Id))
                Expel(player);
            else if (player.IsDead())
                RemovePlayer(player);
            else if (!arrivals.Remove(player.Id) && !safeAreaController.IsInSafeArea(player))
                Hurt(player);
        }
        // Some have left the map by themselves.
        if (alivePlayerList.Count != here.Length)
            alivePlayerList.RemoveAll(id => !Array.Exists(here, player => player.Id == id));
    }

    private void Hurt(BasePlayerCharacterEntity player)
    {
        // With a MaxHp of 1000 each round takes 100, so full health lasts ten rounds without
        // healing.
        player.CurrentHp = Math.Max(0, player.CurrentHp - player.MaxHp / SecondsToDieOutside);
        if (player.CurrentHp <= 0)
            RemovePlayer(player);
    }
}
