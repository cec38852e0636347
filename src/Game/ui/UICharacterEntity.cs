/*
 * Carries the character it is about, or null while none is set.
 */
namespace Torvane;

public partial class UICharacterEntity : Component
{
    public BaseCharacterEntity? Data { get; set; }
}
