/*
 * Checks the rules for fighting other players and two timers on carried items. Each test sets the
 * players' state by hand, lets the village step on where time or damage must take effect, and
 * reads the state back.
 */
namespace Living;

public class PlayerKillingTests : VillageTest
{
    [Fact]
    public void OnlyWhoMayTakesUpArmsAndLaysThemDown()
    {
        Ann.Pk.TogglePkMode();
        Assert.False(Ann.IsPkOn);
        Ann.Level = 10;
        Ann.Pk.TogglePkMode();
        (Ann.PkPoint, Ann.ConsecutivePkKills) = (3, 2);
        // Ann has only just taken up arms, so this toggle leaves her armed with her points. Once
        // LastPkOnTime lies far back, the same call disarms her and clears both counters.
        Ann.Pk.TogglePkMode();
        Assert.Equal((true, 3), (Ann.IsPkOn, Ann.PkPoint));
        Ann.LastPkOnTime = 1;
        Ann.Pk.TogglePkMode();
        Assert.Equal((false, 0, 0), (Ann.IsPkOn, Ann.PkPoint, Ann.ConsecutivePkKills));
    }

    [Theory]
    [InlineData(false, false, false, 0)]
    [InlineData(true, false, false, 1)]
    [InlineData(true, true, false, 0)]
    [InlineData(true, true, true, 1)]
    [InlineData(false, true, true, 0)]
    public void SomeMapsTakeThingsOnlyWherePlayersKill(bool drops, bool byPkOnly, bool isKilledByPlayer, int dropped)
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo
        {
            Name = "Wilds",
            enablePkRules = true,
            playerDeadDropsNonEquipItems = drops,
            playerDeadDropsByPkOnly = byPkOnly,
        };
        var bob = EnterPlayer("Bob");
        Ann.IsPkOn = bob.IsPkOn = true;
        bob.NonEquipItems = [CharacterItem.Create(Fist)];
        Step();
        bob.CurrentHp = 1;
        Hit(isKilledByPlayer ? Ann : Wolf, bob, 5000);
        Assert.True(bob.IsDead());
        // Filled slots are counted, not list entries: 1 - 1 = 0 when the Fist was dropped.
        Assert.Equal(1 - dropped, bob.NonEquipItems.Count(item => item.NotEmptySlot()));
    }

    [Fact]
    public void WhatIsLentGoesAndWhatIsLockedOpens()
    {
        var (lent, locked) = (CharacterItem.Create(Fist), CharacterItem.Create(Fist));
        (lent.expireTime, locked.lockRemainsDuration) = (Time.UnixSeconds + 1, 2.5f);
        Ann.NonEquipItems = [lent, locked];
        Step(10, 0.1);
        Assert.True(Ann.NonEquipItems[^1].IsLocked());
        // The lock of 2.5 still held after ten steps of 0.1. These 45 outlast both it and the lent
        // item's one second.
        Step(45, 0.1);
        Assert.Equal(locked.id, Assert.Single(Ann.NonEquipItems, item => item.NotEmptySlot()).id);
        Assert.False(Ann.NonEquipItems[0].IsLocked());
    }
}
