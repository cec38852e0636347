namespace Torvane;

/// <summary>How far a character has come in the main tutorial. Stored under these names.</summary>
public partial class SaveTutorial
{
    public string CharacterName = "";

    /// <summary>The last step that is over.</summary>
    public TutorialType? TutorialTypeFinish;

    /// <summary>The state at which the step after it goes on; -1 is its beginning.</summary>
    public int TutorialPocess = -1;
}
