namespace Torvane;

public partial class PartyData : SocialGroupData
{
}
