namespace Torvane;

public abstract partial class BaseUISceneGameplay : Component
{
}
