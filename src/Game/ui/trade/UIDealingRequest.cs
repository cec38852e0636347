namespace Torvane;

/// <summary>Somebody asks to trade.</summary>
public partial class UIDealingRequest : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UICharacter? uiAnotherCharacter;

    /// <summary>For a button.</summary>
    public void OnClickAccept()
    {
        GameInstance.PlayingCharacterEntity?.Dealing.CallServerAcceptDealingRequest();
        Hide();
    }

    /// <summary>For a button.</summary>
    public void OnClickDecline()
    {
        GameInstance.PlayingCharacterEntity?.Dealing.CallServerDeclineDealingRequest();
        Hide();
    }

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
    }
}
