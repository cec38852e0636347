namespace Torvane;

/// <summary>Somebody challenges the player.</summary>
public partial class UIDuelingRequest : PlayerRequest
{
    protected override void Accept(BasePlayerCharacterEntity player) => player.Dueling.CallServerAcceptDuelingRequest();

    protected override void Decline(BasePlayerCharacterEntity player) => player.Dueling.CallServerDeclineDuelingRequest();
}
