/*
 * Loads saves whose places date from an older layout of the map, and checks that people and
 * buildings end up where they belong. One test writes a character and a world to disk and reads
 * them back; the other starts a character inside something solid and has her walk out.
 */
using Engine.Space;

namespace Play;

public class MovedMapTests : PlayTest
{
    /// <summary>Ada stood at the well, and her chest a few steps away.</summary>
    [Fact]
    public void SavesFromBeforeAMapWasMovedGoOnAtTheSamePlace()
    {
        var ada = NewCharacter("Guardian", "Ada");
        (ada.CurrentMapName, ada.CurrentPosition, ada.CurrentRotation) = ("Meadow", new Vector3(-62, 1.1f, -59), new Vector3(0, 200, 0));
        (ada.RespawnMapName, ada.RespawnPosition) = ("Highlands", new Vector3(-45, 2.1f, -49));
        // Both saves must be written before LoadCharacters reads them and the world opens.
        ada.SavePersistentCharacterData();
        var chest = GameInstance.BuildingEntities.Values.Single(building => building.Title == "Chest");
        var world = new WorldSaveData();
        world.buildings.Add(new BuildingSaveData
        {
            Id = "chest",
            EntityId = chest.EntityId,
            CurrentHp = 50,
            Position = new Vector3(-58, 1, -56),
            Rotation = new Vector3(0, 90, 0)
        });
        // Stored under Ada's id and the old name of the map, the same name her character carries.
        world.SavePersistentData("Ada", "Meadow");

        PlayAlone(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
        Step(20);
        Assert.Equal(LiquidType.Water, Hero.WaterSource?.LiquidType);
        Assert.Equal("Map01_New_Dawn_MapInfo", Hero.RespawnMapName);
        var placed = Scenes.FindAll<StorageEntity>().Single(building => building.Id == "chest").Transform;
        // The expected place fits a half turn of the land: x becomes 50 - x, z becomes 46 - z, and
        // y rises by 4.6. So -58 becomes 108 and -56 becomes 102, and the angle goes from 90 to
        // 270.
        Assert.True(Vector3.Distance(new Vector3(108, 5.6f, 102), placed.Position) < 0.01f, $"{placed.Position}");
        Assert.Equal(270, placed.Euler.Y, 0.01);
    }

    /// <summary>By now a wagon stands there, or the wall of a tent.</summary>
    [Theory]
    [InlineData(42.5f, 3.8f, 13.5f, 42.5f, 25)]
    [InlineData(-20, 8.7f, -10, -17.5f, -8)]
    public void NobodyIsShutInWhereSomethingWasPutUpSince(float x, float y, float z, float outsideX, float outsideZ)
    {
        var ada = NewCharacter("Guardian", "Ada");
        ada.CurrentPosition = new Vec3(x, y, z);
        PlayAlone(ada);
        Step(20);
        // The point outside is only roughly known, so the nearest walkable one within 8 is her
        // goal. Reaching it proves that a way leads out.
        Assert.True(Navigation.NearestPoint(new Vector3(outsideX, y, outsideZ), 8, out var outside));
        Hero.PointClickMovement(outside);
        StepUntil(() => Vector3.Distance(Hero.EntityTransform.Position, outside) < 1.5f, "she can't get out");
    }
}
