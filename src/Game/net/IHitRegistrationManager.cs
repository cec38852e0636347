namespace Torvane;

public partial interface IHitRegistrationManager
{
}
