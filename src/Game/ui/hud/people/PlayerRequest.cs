namespace Torvane;

/// <summary>Another player wants to do something together. Whoever says yes from too far away can come closer and say it again.</summary>
public abstract partial class PlayerRequest : UISelectionEntry<BasePlayerCharacterEntity?>
{
    public UICharacter? uiAnotherCharacter;

    /// <summary>For a button.</summary>
    public void OnClickAccept()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        if (Data.Exists() && !IsInReach(player, Data.ObjectId))
        {
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_TOO_FAR_APART"));
            return;
        }
        Accept(player);
        Hide();
    }

    /// <summary>For a button.</summary>
    public void OnClickDecline()
    {
        if (GameInstance.PlayingCharacterEntity is { } player)
            Decline(player);
        Hide();
    }

    protected virtual bool IsInReach(BasePlayerCharacterEntity player, uint askerId) => player.TryReach(askerId, out BasePlayerCharacterEntity? _);

    protected abstract void Accept(BasePlayerCharacterEntity player);

    protected abstract void Decline(BasePlayerCharacterEntity player);

    protected override void UpdateData()
    {
        if (uiAnotherCharacter.Exists())
            uiAnotherCharacter.ShowOther(Data);
    }
}
