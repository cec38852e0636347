/*
 * Answers a duel challenge by handing the request's reach test, its acceptance and its refusal on
 * to the Dueling of the player concerned.
 */
namespace Torvane;

/// <summary>Somebody challenges the player.</summary>
public partial class UIDuelingRequest : PlayerRequest
{
    protected override bool IsInReach(BasePlayerCharacterEntity player, uint challengerId) => player.Dueling.IsInReach(challengerId);

    protected override void Accept(BasePlayerCharacterEntity player) => player.Dueling.CallServerAcceptDuelingRequest();

    protected override void Decline(BasePlayerCharacterEntity player) => player.Dueling.CallServerDeclineDuelingRequest();
}
