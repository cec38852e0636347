namespace Torvane;

public partial struct SocialCharacterData
{
}
