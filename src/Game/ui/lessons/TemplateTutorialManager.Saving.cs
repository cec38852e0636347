/*
 * Remembers which template lesson each character is in, as a quest id and a state, with one record
 * per character name in a single stored list. Save and Forget both fetch the playing character's
 * record through GetSaveTutorialTemplate, which adds one if there is none.
 */
using Engine.Storage;

namespace Torvane;

// One list for all characters that have played on this device. It's written when it has changed.
public partial class TemplateTutorialManager
{
    public const string saveTutorialTemplatekey = "saveTutorialTemplate";

    private List<SaveTutorialTemplate>? saveTemplate;

    /// <summary>The playing character's own.</summary>
    public SaveTutorialTemplate GetSaveTutorialTemplate()
    {
        var name = GameInstance.PlayingCharacter?.CharacterName ?? "";
        return (saveTemplate ??= []).Find(record => record.CharacterName == name) ?? CreateNewSaveTemplate();
    }

    public SaveTutorialTemplate CreateNewSaveTemplate()
    {
        var record = new SaveTutorialTemplate { CharacterName = GameInstance.PlayingCharacter?.CharacterName ?? "" };
        (saveTemplate ??= []).Add(record);
        return record;
    }

    public List<SaveTutorialTemplate>? LoadSaveTutorialTemplate() => LessonMemory.Read<SaveTutorialTemplate>(saveTutorialTemplatekey);

    public void SaveTemplateTutorial(SaveTutorialTemplate record)
    {
        // The whole list goes into one text, so other characters' records are written along with
        // this one.
        var text = Json.ToJson(saveTemplate);
        if (Preferences.GetString(saveTutorialTemplatekey) == text)
            return;
        Preferences.SetString(saveTutorialTemplatekey, text);
        Preferences.Save();
    }

    private void Save(string questId, TemplateTutorialState state)
    {
        var record = GetSaveTutorialTemplate();
        (record.QuestId, record.state) = (questId, state);
        SaveTemplateTutorial(record);
    }

    /// <summary>
    /// The lookup may have just added an empty record; it is taken out again, and with no quest id
    /// there is nothing stored to erase. The lookup also guarantees that saveTemplate isn't null.
    /// </summary>
    private void Forget()
    {
        var record = GetSaveTutorialTemplate();
        saveTemplate!.Remove(record);
        if (record.QuestId is not null)
            SaveTemplateTutorial(record);
    }
}
