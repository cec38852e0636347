/*
 * Turns the player's yes or no to a trade into a server call through the given character's dealing
 * component.
 */
namespace Torvane;

/// <summary>Somebody asks to trade.</summary>
public partial class UIDealingRequest : PlayerRequest
{
    protected override void Accept(BasePlayerCharacterEntity player) => player.Dealing.CallServerAcceptDealingRequest();

    protected override void Decline(BasePlayerCharacterEntity player) => player.Dealing.CallServerDeclineDealingRequest();
}
