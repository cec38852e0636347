/*
 * Fills the server's character list with heavy test characters and empties it again, so that a
 * leak shows in the memory figure. Create registers them under the numbers from 0 up, and Delete
 * relies on that numbering. OnFrame reads the keys and writes count and memory.
 */
namespace Torvane;

/// <summary>For developers: many characters come with the space key and go with backspace, and the memory shows.</summary>
public partial class LeakTester : Component
{
    private const int Space = 32;
    private const int Backspace = 8;
    private const int EntriesEach = 1000;
    private const string SkillId = "10_FrozenFlower";

    public TextWrapper? characterCount;
    public TextWrapper? memorySize;

    /// <summary>Loaded first, if there is one.</summary>
    public BaseGameDatabase? gameDatabase;

    public int amountToCreate = 1000;
    public bool manualGc = true;
    public bool createOrphanedObjects;

    private DefaultServerUserHandlers serverUserHandlers = null!;
    private GameInstance gameInstance = null!;

    public void Create()
    {
        var skill = GameInstance.Skills.GetValueOrDefault(BaseGameData.MakeDataId(SkillId));
        for (var i = 0; i < amountToCreate; i++)
        {
            var name = TextFormat.Number(i, "0");
            var character = new PlayerCharacterData { Id = name, UserId = name, CharacterName = name };
            for (var j = 0; j < EntriesEach; j++)
            {
                character.EquipItems.Add(CharacterItem.Empty);
                character.SkillUsages.Add(new() { type = SkillUsageType.Skill, dataId = j });
            }
            // An unknown skill only leaves the skill list empty; the other entries are still made.
            for (var j = 0; skill is not null && j < EntriesEach; j++)
                character.Skills.Add(CharacterSkill.Create(skill, 1));
            // Orphans are never registered, so Delete doesn't meet them and only the collector can
            // free them.
            if (!createOrphanedObjects)
                serverUserHandlers.AddPlayerCharacter(i, character);
            character.GetCaches();
        }
        Log.Info("Create Done");
    }

    public void Delete()
    {
        // Counts down from the highest number: of 1000 characters, 999 to 0.
        for (var i = serverUserHandlers.PlayerCharactersCount - 1; i >= 0; i--)
            serverUserHandlers.RemovePlayerCharacter(i);
        // Without this the figure falls only when the runtime collects by itself.
        if (manualGc)
            GC.Collect();
        Log.Info("Delete Done");
    }

    protected override void OnStarted()
    {
        serverUserHandlers = GetOrAdd<DefaultServerUserHandlers>();
        // Another one beside that of the game would take this object with it.
        gameInstance = GameInstance.Singleton.Exists() ? GameInstance.Singleton : GetOrAdd<GameInstance>();
        // Not awaited, so the keys already work while the data is loading.
        gameDatabase?.LoadData(gameInstance).Forget();
    }

    protected override void OnFrame()
    {
        if (InputManager.GetKeyDown(Space))
            Create();
        if (InputManager.GetKeyDown(Backspace))
            Delete();
        characterCount?.text = TextFormat.Number(serverUserHandlers.PlayerCharactersCount, "0");
        // Shifting by 20 divides by 1048576: 300000000 bytes show as 286 MB. The false means no
        // collection is forced first, so garbage is included.
        memorySize?.text = $"{GC.GetTotalMemory(false) >> 20} MB";
    }
}
