namespace Torvane;

/// <summary>Offers an answer only to who can lead the way to another land, or only to who can't.</summary>
public sealed class TravelCondition : BaseCustomNpcDialogCondition
{
    public bool isWithout;

    public override Task<bool> IsPass(IPlayerCharacterData character) =>
        Task.FromResult(BaseGameNetworkManager.Singleton is not { } manager || manager.MayLead(character) != isWithout);
}
