/*
 * Guild id 0 means no guild and hides the objects.
 */
namespace Torvane;

public partial class GuildMemberActivator : ControlActivator
{
    protected override bool? IsPossible() => Player is { } player ? player.GuildId != 0 : null;
}
