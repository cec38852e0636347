using Engine.Storage;

namespace Torvane;

// Each character is a file of its own.
public static partial class PlayerCharacterDataExtensions
{
    private static readonly string[] otherFiles = ["_world_", "_storage", "_summon_buffs"];

    /// <summary>The closed list of what a character's file may hold. Additions can extend it.</summary>
    public static SaveForms AddAllCharacterRelatesDataSurrogate(this SaveForms forms)
    {
        forms.AddCharacter().AddEntries();
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "AddAllCharacterRelatesDataSurrogate", forms);
        return forms;
    }

    /// <summary>Saves it as it is now; the disk is written in the background.</summary>
    public static void SavePersistentCharacterData<T>(this T characterData) where T : class, IPlayerCharacterData
    {
        var saved = characterData.CloneTo(new PlayerCharacterData());
        if (saved is null || saved.Id.Length == 0)
            return;
        saved.LastUpdate = Time.UnixSeconds;
        Save(GetPath(saved.Id), saved).Forget();
    }

    /// <summary>
    /// Without a file the record stays as it is. One that can't be read throws a <see cref="SaveException"/> and is kept.
    /// </summary>
    public static T LoadPersistentCharacterData<T>(this T characterData, string path) where T : class, IPlayerCharacterData
    {
        if (!SaveFile.TryRead<PlayerCharacterData>(path, CharacterSaveForms.All, out var saved))
            return characterData;
        FollowMovedMaps(saved);
        saved.CloneTo(characterData);
        return characterData;
    }

    public static T LoadPersistentCharacterDataById<T>(this T characterData, string id) where T : class, IPlayerCharacterData =>
        characterData.LoadPersistentCharacterData(GetPath(id));

    /// <summary>Files that the last <see cref="LoadAllPersistentCharacterData"/> had to leave out.</summary>
    public static List<string> UnreadableCharacterFiles { get; } = [];

    /// <summary>Those that can be read; the others are reported and stay on disk.</summary>
    public static List<PlayerCharacterData> LoadAllPersistentCharacterData()
    {
        Log.Info($"Characters loading from: {AppFolders.Data}");
        var characters = new List<PlayerCharacterData>();
        UnreadableCharacterFiles.Clear();
        foreach (var path in SaveFile.List())
        {
            var name = Path.GetFileName(path);
            if (otherFiles.Any(name.Contains))
                continue;
            try
            {
                characters.Add(new PlayerCharacterData().LoadPersistentCharacterData(path));
            }
            catch (SaveException error)
            {
                Log.Error(error, "a character is left out");
                UnreadableCharacterFiles.Add(path);
            }
        }
        Log.Info($"Characters loaded from: {AppFolders.Data}");
        return characters;
    }

    /// <summary>It was read from a file that is gone: another window has deleted it since.</summary>
    public static bool IsDeleted(this IPlayerCharacterData character) => character.LastUpdate > 0 && !SaveFile.Exists(GetPath(character.Id));

    public static void DeletePersistentCharacterData(string? id)
    {
        if (string.IsNullOrEmpty(id))
            Log.Warning("Cannot delete character: character id is empty");
        else
            SaveFile.Delete(GetPath(id));
    }

    public static void DeletePersistentCharacterData<T>(this T? characterData) where T : class, IPlayerCharacterData
    {
        if (characterData is null)
            Log.Warning("Cannot delete character: character data is empty");
        else
            DeletePersistentCharacterData(characterData.Id);
    }

    private static string GetPath(string id) => AppFolders.DataFile($"{id}.sav");

    private static async Task Save(string path, PlayerCharacterData character)
    {
        // Said once: playing characters are saved every other second.
        var isNew = Log.IsNew(path);
        if (isNew)
            Log.Info($"Character Saving to: {path}");
        await SaveFile.Write(path, character, CharacterSaveForms.All);
        if (isNew)
            Log.Info($"Character Saved to: {path}");
    }
}
