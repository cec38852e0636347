/*
 * Tests flags in a mask: 33 has IsReloading (32), not IsAttacking (2).
 */
namespace Torvane;

public static class CharacterInputStateExtensions
{
    public static bool Has(this CharacterInputState state, CharacterInputState flag) => (state & flag) == flag;
}
