using Engine.Storage;

namespace Records;

/// <summary>A process that saves one character again and again, until it is killed.</summary>
public static class EndlessSaver
{
    public static int Run(string folder)
    {
        Log.ToConsole = false;
        AppFolders.Data = folder;
        var character = new PlayerCharacterData { Id = "hero", CharacterName = new string('x', 100_000) };
        while (true)
        {
            character.Gold++;
            character.SavePersistentCharacterData();
            SaveFile.List(); // waits for the disk
        }
    }
}
