/*
 * Keeps the records of finished lessons in memory and writes them as one JSON list to the
 * preferences. GetCurrentSave finds or adds the playing character's record, Save changes it, and
 * SaveTutorial stores the list. Load the list before the first save, or the stored one is
 * overwritten by a new one.
 */
using Engine.Storage;

namespace Torvane;

// One list for all characters that have played on this device.
public partial class MainTutorialManager
{
    public const string saveTutorialKey = "saveTutorial";

    private List<SaveTutorial>? listSaveTutorial;

    /// <summary>The playing character's own.</summary>
    public SaveTutorial GetCurrentSave()
    {
        var name = GameInstance.PlayingCharacter?.CharacterName ?? "";
        return (listSaveTutorial ??= []).Find(record => record.CharacterName == name) ?? CreateNewSave();
    }

    /// <summary>
    /// Doesn't look for an older record of that name: Find takes the first, so a second one would
    /// stay hidden.
    /// </summary>
    public SaveTutorial CreateNewSave()
    {
        var record = new SaveTutorial { CharacterName = GameInstance.PlayingCharacter?.CharacterName ?? "" };
        (listSaveTutorial ??= []).Add(record);
        return record;
    }

    /// <summary>
    /// Writes the whole list, so a change is stored only if it was made to a record in that list.
    /// </summary>
    public void SaveTutorial(SaveTutorial saveTutorial)
    {
        Preferences.SetString(saveTutorialKey, Json.ToJson(listSaveTutorial));
        Preferences.Save();
    }

    /// <summary>What can't be read counts as nothing.</summary>
    public List<SaveTutorial>? LoadSaveTutorial()
    {
        if (!Preferences.Has(saveTutorialKey))
            return null;
        if (Json.TryFromJson<List<SaveTutorial>>(Preferences.GetString(saveTutorialKey), out var saved))
            return saved;
        Log.Warning("what was learnt before can't be read");
        return null;
    }

    private void Save(Action<SaveTutorial> change)
    {
        var record = GetCurrentSave();
        change(record);
        SaveTutorial(record);
    }
}
