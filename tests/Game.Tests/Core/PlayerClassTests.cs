/*
 * Checks what Validate leaves of a character's first equipment and where the character starts.
 * Validate empties places that break a rule and returns whether it emptied any. The start map
 * depends on the faction, with startMap for those that no condition names.
 */
namespace Core;

public class PlayerClassTests : GameTest
{
    private readonly PlayerCharacter knight = Make<PlayerCharacter>("Knight");

    private static WeaponItem Weapon(WeaponItemEquipType equipType) =>
        new() { Name = equipType.ToString(), weaponType = new WeaponType { Name = "type", equipType = equipType } };

    /// <summary>
    /// A null on the left stands for a shield, so the first case is a two-handed weapon that pushes
    /// the shield out. An off-hand weapon beside a dual-wieldable one stays, and the right hand is
    /// emptied instead.
    /// </summary>
    [Theory]
    [InlineData(WeaponItemEquipType.TwoHand, null, true, false)]
    [InlineData(WeaponItemEquipType.DualWieldable, WeaponItemEquipType.OffHandOnly, false, true)]
    [InlineData(WeaponItemEquipType.DualWieldable, WeaponItemEquipType.DualWieldable, true, true)]
    [InlineData(WeaponItemEquipType.MainHandOnly, WeaponItemEquipType.DualWieldable, true, false)]
    [InlineData(null, WeaponItemEquipType.MainHandOnly, false, false)]
    public void NobodyStartsWithWhatCannotBeHeldTogether(
        WeaponItemEquipType? right, WeaponItemEquipType? left, bool hasRight, bool hasLeft)
    {
        knight.rightHandEquipItem = right is { } inRight ? Weapon(inRight) : null;
        knight.leftHandEquipItem = left is { } inLeft ? Weapon(inLeft) : new ShieldItem { Name = "Shield" };
        // An empty right hand counts as a change only if it held something before. The left one
        // held something in each case.
        Assert.Equal(!hasRight && right is not null || !hasLeft, knight.Validate());
        Assert.Equal((hasRight, hasLeft), (knight.RightHandEquipItem is not null, knight.LeftHandEquipItem is not null));
    }

    [Fact]
    public void EachPlaceOnTheBodyHasOnePiece()
    {
        var head = new ArmorType { Name = "Head" };
        knight.armorItems = [new ArmorItem { Name = "Hood", armorType = head }, new ArmorItem { Name = "Helmet", armorType = head }, new GeneralItem()];
        Assert.True(knight.Validate());
        // The first piece for the head stays. The second, and the item that is no armor, become
        // null, and the array keeps its length.
        Assert.Equal(["Hood", null, null], knight.ArmorItems.Select(item => item?.Name));
    }

    [Fact]
    public void AFactionMayStartElsewhere()
    {
        var (village, camp) = (Make<MapInfo>("Village"), Make<MapInfo>("Camp"));
        var raiders = Make<Faction>("Raiders");
        knight.startMap = village;
        knight.startPointsByCondition = [new StartMapByCondition { forFaction = raiders, startMap = camp }];
        string Start(int faction)
        {
            knight.GetStartMapAndTransform(new PlayerCharacterData { FactionId = faction }, out var map, out _, out _);
            return map!.Id;
        }
        // Faction 0 meets no condition and gets startMap.
        Assert.Equal(("Village", "Camp"), (Start(0), Start(raiders.DataId)));
    }
}
