/*
 * Tests that all bits of flag are set, so None always passes.
 */
namespace Torvane;

public static partial class GuildListFieldOptionsExtensions
{
    public static bool Has(this GuildListFieldOptions options, GuildListFieldOptions flag) => (options & flag) == flag;
}
