/*
 * Starts a server and spawns Ann, a Knight of level 20, for tests that need a spawned character
 * rather than Hero. The order matters: the class is registered before Ann refers to it, and her
 * hit points are lowered only after the frame that works out her totals.
 */
namespace Items;

/// <summary>A character that lives on a server.</summary>
public abstract class LivingHeroTest : ItemTest
{
    protected LivingHeroTest()
    {
        new GameObject("Main").Add<MainController>();
        Manager = new GameObject("Network").Add<Net.VillageManager>();
        Manager.networkPort = 0;
        Assert.True(Manager.StartServer());
        Ann = new GameObject("Ann").Add<PlayerCharacterEntity>();
        Manager.Assets.NetworkSpawn(Ann.Identity);
        var knight = Make<PlayerCharacter>("Knight");
        knight.stats.baseStats.hp = 100;
        GameInstance.AddCharacters([knight]);
        Ann.DataId = knight.DataId;
        Ann.Level = 20;
        Step(1, 0.02); // its totals are made out once a frame
        Ann.CurrentHp = 10;
    }

    protected Net.VillageManager Manager { get; }

    protected PlayerCharacterEntity Ann { get; }

    public override void Dispose()
    {
        Manager.StopServer();
        base.Dispose();
    }
}
