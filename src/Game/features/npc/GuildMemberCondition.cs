namespace Torvane;

/// <summary>Offers an answer only to members of a guild.</summary>
public sealed class GuildMemberCondition : BaseCustomNpcDialogCondition
{
    public override Task<bool> IsPass(IPlayerCharacterData character) => Task.FromResult(character.GuildId > 0);
}
