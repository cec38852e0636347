/*
 * Sets up the fighters the combat tests share. The constructor registers a character for Bob and
 * one for the wolf, brings both into Ann's game and gives all three 1000 hit points; tests then
 * change them through Be.
 */
namespace Rules;

/// <summary>Two players and a wolf; each test says what they are like.</summary>
public abstract class FightTest : Items.LivingHeroTest
{
    protected FightTest()
    {
        // Be writes stats into the character's database entry. Bob needs one apart from Ann's, or
        // the second Be would overwrite the first.
        var squire = Make<PlayerCharacter>("Squire");
        GameInstance.AddCharacters([squire]);
        Bob = Enter<PlayerCharacterEntity>("Bob");
        Bob.DataId = squire.DataId;
        var beast = Make<MonsterCharacter>("Wolf");
        GameInstance.MonsterCharacters.Add(beast.DataId, beast);
        Wolf = Enter<MonsterCharacterEntity>("Wolf", wolf => wolf.characterDatabase = beast);
        Ann.Id = "ann";
        Bob.Id = "bob";
        foreach (var fighter in (BaseCharacterEntity[])[Ann, Bob, Wolf])
            Be(fighter, new() { hp = 1000 });
    }

    protected PlayerCharacterEntity Bob { get; }

    protected MonsterCharacterEntity Wolf { get; }

    protected static BrevantGameplayRule Rule => (BrevantGameplayRule)GameInstance.Singleton.gameplayRule;

    /// <summary>Whole, and with these stats alone.</summary>
    protected static void Be(BaseCharacterEntity fighter, CharacterStats stats, int level = 1)
    {
        // The stats must be set before the caches are built, and MaxHp is read only after that.
        fighter.GetDatabase()!.stats.baseStats = stats;
        fighter.Level = level;
        fighter.ForceMakeCaches();
        fighter.CurrentHp = fighter.MaxHp;
    }

    protected BaseCharacterEntity Find(string name) => name switch { "Ann" => Ann, "Bob" => Bob, _ => Wolf };

    protected T Enter<T>(string name, Action<T>? prepare = null)
        where T : BaseCharacterEntity, new()
    {
        var entity = new GameObject(name).Add<T>();
        // Runs before the spawn, so the wolf already has its database when it enters the game.
        prepare?.Invoke(entity);
        Ann.CurrentGameManager.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }
}
