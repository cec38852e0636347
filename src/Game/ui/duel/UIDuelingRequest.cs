namespace Torvane;

/// <summary>Somebody challenges the player.</summary>
public partial class UIDuelingRequest : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UICharacter? uiAnotherCharacter;

    /// <summary>For a button.</summary>
    public void OnClickAccept()
    {
        GameInstance.PlayingCharacterEntity?.Dueling.CallServerAcceptDuelingRequest();
        Hide();
    }

    /// <summary>For a button.</summary>
    public void OnClickDecline()
    {
        GameInstance.PlayingCharacterEntity?.Dueling.CallServerDeclineDuelingRequest();
        Hide();
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
    }
}
