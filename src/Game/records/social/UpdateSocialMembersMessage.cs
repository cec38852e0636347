namespace Torvane;

public partial struct UpdateSocialMembersMessage
{
}
