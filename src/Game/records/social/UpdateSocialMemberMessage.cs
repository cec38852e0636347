namespace Torvane;

public partial struct UpdateSocialMemberMessage
{
}
