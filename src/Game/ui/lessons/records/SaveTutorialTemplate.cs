namespace Torvane;

/// <summary>Which small tutorial a character is playing, and where it goes on. Stored under these names.</summary>
public partial class SaveTutorialTemplate
{
    public string CharacterName = "";
    public string? QuestId;
    public TemplateTutorialState state = TemplateTutorialState.StartMessage;
}
