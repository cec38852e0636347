/*
 * Runs the boss through a cycle of its own in bossState, which only WarIdleUpdate processes. Idle
 * means guarded by minions, WarIdle open to blows and AnnounceNextEvent dead; Start has no handler
 * here, so nothing happens in it. GuardedUpdate, VulnerableUpdate and DeadUpdate each wait for one
 * condition and then hand on to the next.
 */
namespace Torvane;

// The boss hides behind its minions, can be hurt when they are dead, dies, and comes back.
public partial class RaidDungeonController
{
    private readonly StateManager<RaidDungeonState> bossState = new(true);
    private readonly List<RaidDungeonMonsterEntity> monsterList = [];

    public bool IsBossInvincible { get; private set; }

    private void AddBossStates()
    {
        bossState.AddProcess(RaidDungeonState.Idle, GuardedUpdate);
        bossState.AddProcess(RaidDungeonState.WarIdle, VulnerableUpdate);
        bossState.AddProcess(RaidDungeonState.AnnounceNextEvent, DeadUpdate);
    }

    private bool TryRegisterEntities()
    {
        // Cleared first, since a second scan would otherwise list the same minions twice and keep
        // dead ones.
        monsterList.Clear();
        foreach (var identity in Manager.Assets.SpawnedObjects)
        {
            if (identity.Get<RaidDungeonMonsterEntity>() is { } monster)
                monsterList.Add(monster);
        }
        return boss is not null && monsterList.Count > 0;
    }

    // Those that have come back are others.
    private bool IsGuarded()
    {
        if (monsterList.Exists(IsAlive))
            return true;
        // Scans the spawned objects again only when no known minion is alive, so the usual frame
        // costs just a look at the list.
        TryRegisterEntities();
        return monsterList.Exists(IsAlive);

        static bool IsAlive(RaidDungeonMonsterEntity monster) => monster.Exists() && !monster.IsDead();
    }

    private void GuardedUpdate()
    {
        // Asked only in this state: minions that come back after the boss has been opened don't
        // protect it again until it has died and returned.
        IsBossInvincible = IsGuarded();
        boss!.SetInvincible(IsBossInvincible);
        if (IsBossInvincible)
            return;
        SendSystemAnnounce(TextFormat.Format(mapInfo.BossNotInvincibleMessage, boss.CharacterDatabase.DefaultTitle));
        bossState.Change(RaidDungeonState.WarIdle);
    }

    private void VulnerableUpdate()
    {
        if (boss!.IsDead())
            bossState.Change(RaidDungeonState.AnnounceNextEvent);
    }

    private void DeadUpdate()
    {
        // Waits for the same entity to live again; then the cycle starts over with a guarded boss.
        if (boss!.IsDead())
            return;
        SendSystemAnnounce(mapInfo.StartMessage);
        bossState.Change(RaidDungeonState.Idle);
    }
}
