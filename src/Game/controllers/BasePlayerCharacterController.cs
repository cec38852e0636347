namespace Torvane;

public abstract partial class BasePlayerCharacterController : Component
{
}
