/*
 * Carries a list of social characters, null until it is set.
 */
namespace Torvane;

public partial struct SocialCharactersResp : IDatabaseRecord
{
    public List<SocialCharacterData>? List { get; set; }
}
