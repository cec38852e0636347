namespace Torvane;

public abstract partial class BaseSkill : BaseGameData, ICustomAimController
{
}
