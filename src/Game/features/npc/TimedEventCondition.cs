namespace Torvane;

/// <summary>Offers an answer only where timed events take place, or only where none do.</summary>
public sealed class TimedEventCondition : BaseCustomNpcDialogCondition
{
    public bool isWithout;

    public override Task<bool> IsPass(IPlayerCharacterData character) =>
        Task.FromResult(BaseGameNetworkManager.Singleton is { HoldsEvents: true } != isWithout);
}
