/*
 * Tests a state by mask; None is contained in every state.
 */
namespace Torvane;

public static partial class CharacterItemSyncStateExtensions
{
    public static bool Has(this CharacterItemSyncState state, CharacterItemSyncState flag) => (state & flag) == flag;
}
