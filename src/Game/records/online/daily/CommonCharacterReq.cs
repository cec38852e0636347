/*
 * Carries a lone character id, for requests that need nothing more.
 */
namespace Torvane;

public partial class CommonCharacterReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
}
