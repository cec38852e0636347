/*
 * Checks the raid from opening to departure: a boss that can't be hurt while its minions live,
 * rewards for those who fought, and the removal of players. Most of it runs on the real map
 * through the base class, with blows dealt by Hit and deaths set by hand; the opening hours are
 * checked on a map made for it.
 */
namespace Events;

public class RaidDungeonTests : EventTest
{
    private const string Map = "Map04_Dimensional_Bridge_MapInfo";

    private static readonly DateTime Saturday = new(2027, 3, 6);

    [Fact]
    public void TheAbyssalCanBeHurtWhenItsOwnAreDead()
    {
        Open(Map, Saturday.AddHours(21));
        var player = Join("Player", 1);
        Step(10);
        var raid = RaidDungeonController.Instance!;
        var boss = raid.boss!;
        Hit(boss, Hero);
        // The steps give the raid time to undo the blow: the boss is back at full HP.
        Step(2);
        Assert.Equal((boss.MaxHp, true), (boss.CurrentHp, raid.IsBossInvincible));

        // The array is taken first because deaths change the scene during the loop. Each minion is
        // hit before it dies, so that Hero counts among those who fought.
        foreach (var minion in Scenes.FindAll<RaidDungeonMonsterEntity>().ToArray())
        {
            Hit(minion, Hero);
            minion.CurrentHp = 0;
            minion.Killed(Hero.GetInfo());
        }
        Step(2);
        Assert.Contains("Minions are defeated! The Abyssal is now vulnerable!", Heard);
        // One kind each, however many have died; and nothing for whoever only watches.
        Assert.Equal((2, 2, 0), (Hero.CountNonEquipItems("BearClaw"), Hero.CountNonEquipItems("SilverBar"), player.CountNonEquipItems("SilverBar")));

        Hit(boss, player);
        Step(2);
        Assert.True(boss.CurrentHp < boss.MaxHp);
        boss.CurrentHp = 0;
        boss.Killed(player.GetInfo());
        // Hero struck the boss only while it was invincible, which earns nothing; the player's
        // blow came afterwards.
        Assert.Equal((0, 2), (Hero.CountNonEquipItems("Dawnstone"), player.CountNonEquipItems("Dawnstone")));

        SetClock(Saturday.AddDays(1).AddHours(18));
        StepUntil(() => Host.Left.Count == 2, "they stay", 60);
    }

    [Fact]
    public void WhoHasNoGuildGoesAsSoonAsHeCan()
    {
        Open(Map, Saturday.AddHours(21));
        Step(10);
        // While this is false the host ignores warps to other maps, so the stranger stays at first
        // and the raid has to try again later.
        Host.AreOthersReady = false;
        var stranger = Join("Stranger");
        RaidDungeonController.Instance!.AddPlayer(stranger.ConnectionId);
        Step(5);
        Host.AreOthersReady = true;
        StepUntil(() => !stranger.Exists(), "he stays", 10);
    }

    [Fact]
    public void WithoutMinionsThereIsStillABoss()
    {
        Open(Map, Saturday.AddHours(19));
        // Nobody kills these, so the boss must become vulnerable because no minion is left, not
        // because deaths were counted.
        foreach (var minion in Scenes.FindAll<RaidDungeonMonsterEntity>().ToArray())
            minion.GameObject.DestroyNow();
        SetClock(Saturday.AddHours(20));
        StepUntil(() => Heard.Contains("Minions are defeated! The Abyssal is now vulnerable!"), "nothing happens", 30);
    }

    /// <summary>
    /// The days are Thursday the 4th to Sunday the 7th, each at half past. The hours bound the
    /// whole span, not each day: Saturday 12:30 is open, and Sunday closes at 2.
    /// </summary>
    [Theory]
    [InlineData(4, 23, false)]
    [InlineData(5, 19, false)]
    [InlineData(5, 20, true)]
    [InlineData(6, 12, true)]
    [InlineData(7, 1, true)]
    [InlineData(7, 2, false)]
    public void ItIsOpenFromTheFirstDaysHourToTheLast(int day, int hour, bool isOpen)
    {
        var map = new RaidDungeonMapInfo { EventDays = [DayOfWeek.Friday, DayOfWeek.Saturday, DayOfWeek.Sunday], StartEventHour = 20, EndEventHour = 2 };
        Assert.Equal(isOpen, map.IsOpen(new DateTime(2027, 3, day, hour, 30, 0)));
    }

    /// <summary>
    /// ReceivedDamage names the attacker, and the HP is then lowered by hand by the same 50.
    /// </summary>
    private static void Hit(BaseMonsterCharacterEntity monster, BasePlayerCharacterEntity attacker)
    {
        monster.ReceivedDamage(default, default, attacker.GetInfo(), null, default, 50, null, null, 0, null);
        monster.CurrentHp -= 50;
    }
}
